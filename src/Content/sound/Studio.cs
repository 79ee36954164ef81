using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Records the band, and keeps what has not changed since the last time.</summary>
internal sealed class Studio
{
    private const float MusicQuality = 0.4f;
    private const float EffectQuality = 0.5f;

    private readonly BuildCache m_Recordings;
    private readonly string m_Players;

    /// <param name="folder">
    /// That of the sounds in this project. When code in its folders changes, everything is played anew.
    /// </param>
    public Studio(string folder, string cacheFolder)
    {
        m_Recordings = new BuildCache(cacheFolder);
        var players = Directory.EnumerateDirectories(folder)
            .SelectMany(room => Directory.EnumerateFiles(room, "*.cs")).Order(StringComparer.Ordinal);
        m_Players = $"{typeof(OggVorbisEncoder.VorbisInfo).Assembly.GetName().Version} "
            + string.Concat(players.Select(File.ReadAllText));
    }

    /// <summary>How much was not there yet.</summary>
    public int MadeCount => m_Recordings.MadeCount;

    /// <summary>One clip for each layer, in their order.</summary>
    public SoundClip[] Record(Score score) => Record(score.Name, score.Text, () =>
        [.. new MusicRenderer(score).Render().AsParallel().AsOrdered()
            .Select(layer => Recording.Make(layer.Sides, score.Loops, MusicQuality))]);

    /// <summary>One clip for each take.</summary>
    public SoundClip[] Record(Effect effect) => Record(effect.Name, effect.Text, () =>
        [.. new EffectRenderer(effect).Render().Select(take => Recording.Make([take], effect.Loops, EffectQuality))]);

    /// <summary>Deletes recordings that no build has used for long.</summary>
    public void Tidy()
    {
        m_Recordings.Tidy();
        Log.Info($"{m_Recordings.UsedCount} scores and effects, {MadeCount} of them played anew");
    }

    private SoundClip[] Record(string name, string text, Func<Recording[]> play)
    {
        var recordings = m_Recordings.Get(name, m_Players + text, play, Recording.WriteAll, Recording.ReadAll);
        return Array.ConvertAll(recordings, recording => recording.ToClip());
    }
}
