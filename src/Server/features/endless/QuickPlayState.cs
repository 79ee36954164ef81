namespace Marrowick.Server;

[Saved("quickPlay")]
internal sealed class QuickPlayState
{
    /// <summary>The one that the player plays next; null before the first.</summary>
    public LevelPath? Level { get; set; }

    /// <summary>It asks for more, and pays more.</summary>
    public bool IsHard { get; set; }

    /// <summary>How often he has lost it.</summary>
    public int Losses { get; set; }

    /// <summary>Dealt before, the newest last.</summary>
    public List<LevelPath> Last { get; set; } = [];

    /// <summary>Since 1970, that of the count.</summary>
    public long Day { get; set; }

    /// <summary>Levels that he has done with on that day.</summary>
    public int Count { get; set; }
}
