namespace Marrowick.Server;

[Saved("quickPlay")]
internal sealed class QuickPlayState
{
    /// <summary>Current level; null before the first.</summary>
    public LevelPath? Level { get; set; }

    /// <summary>Whether the level is a hard one, with more goals and a higher reward.</summary>
    public bool IsHard { get; set; }

    /// <summary>Number of losses in the current level.</summary>
    public int Losses { get; set; }

    /// <summary>Recent levels, the newest last.</summary>
    public List<LevelPath> Last { get; set; } = [];

    /// <summary>Day of <see cref="Count"/>, counted from 1970.</summary>
    public long Day { get; set; }

    /// <summary>Number of levels completed on that day.</summary>
    public int Count { get; set; }
}
