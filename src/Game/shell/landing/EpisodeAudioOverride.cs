namespace Marrowick.Game;

/// <summary>Music of the landing screen during an episode.</summary>
public sealed class EpisodeAudioOverride
{
    /// <summary>Id of the tag whose dates define the episode's period.</summary>
    public string audioOverrideTag = "";

    public MusicManager.MusicState episodeIntroStingerMusicState;

    /// <summary>Seconds.</summary>
    public float episodeIntroStingerDuration;

    /// <summary>Played after the stinger.</summary>
    public MusicManager.MusicState episodeOverrideMapMusic;

    public bool IsValidEpisodeAudioOverride =>
        audioOverrideTag.Length > 0
        && episodeIntroStingerMusicState != MusicManager.MusicState.NONE
        && episodeIntroStingerDuration > 0
        && episodeOverrideMapMusic != MusicManager.MusicState.NONE;
}
