namespace Marrowick.Game;

/// <summary>Music for the landing screen, as long as an episode runs.</summary>
public sealed class EpisodeAudioOverride
{
    /// <summary>The id of a tag; its dates say when the episode runs.</summary>
    public string audioOverrideTag = "";

    public MusicManager.MusicState episodeIntroStingerMusicState;

    /// <summary>Seconds.</summary>
    public float episodeIntroStingerDuration;

    /// <summary>Follows the stinger.</summary>
    public MusicManager.MusicState episodeOverrideMapMusic;

    public bool IsValidEpisodeAudioOverride =>
        audioOverrideTag.Length > 0
        && episodeIntroStingerMusicState != MusicManager.MusicState.NONE
        && episodeIntroStingerDuration > 0
        && episodeOverrideMapMusic != MusicManager.MusicState.NONE;
}
