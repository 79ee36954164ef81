using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Renders scores and effects, and caches them between builds.</summary>
internal sealed class SoundCache
{
    private const float MusicQuality = 0.4f;
    private const float EffectQuality = 0.5f;

    private static readonly string[] s_CodeFolders = ["effects", "instruments", "music", "waves"];

    private readonly BuildCache m_Recordings;
    private readonly string m_Code;

    public SoundCache(ProjectFiles files, string folder)
    {
        m_Recordings = new BuildCache(folder);
        // A change in the rendering code invalidates all of them.
        var code = files.Find(".cs").Where(file => s_CodeFolders.Any(part => file.StartsWith($"sound/{part}/")));
        m_Code = $"{typeof(OggVorbisEncoder.VorbisInfo).Assembly.GetName().Version} "
            + string.Concat(code.Select(files.Read));
    }

    /// <summary>Number of cache misses.</summary>
    public int MadeCount => m_Recordings.MadeCount;

    /// <summary>Returns a recording for each layer, in order.</summary>
    public Recording[] Record(Score score) => Record(score.Name, score.Text, () =>
        [.. ParallelWork.Run(
            new MusicRenderer(score).Render(), layer => Recording.Make(layer.Sides, score.Loops, MusicQuality))]);

    /// <summary>Returns a clip for each take.</summary>
    public SoundClip[] Record(Effect effect) => Array.ConvertAll(
        Record(effect.Name, effect.Text, () =>
            [.. new EffectRenderer(effect).Render()
                .Select(take => Recording.Make([take], effect.Loops, EffectQuality))]),
        static recording => recording.ToClip());

    /// <summary>Deletes recordings that no build has used for long.</summary>
    public void Tidy()
    {
        m_Recordings.Tidy();
        Log.Info($"{m_Recordings.UsedCount} scores and effects, {MadeCount} of them made anew");
    }

    private Recording[] Record(string name, string text, Func<Recording[]> make) =>
        m_Recordings.Get(name, m_Code + text, make, Recording.WriteAll, Recording.ReadAll);
}
