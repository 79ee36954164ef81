namespace Marrowick.Server;

[Saved("levels")]
internal sealed class LevelState
{
    /// <summary>So many shifts are remembered, should their report come late or twice.</summary>
    private const int PlaysKept = 20;

    /// <summary>The open levels.</summary>
    public List<LevelProgress> Progress { get; set; } = [];

    /// <summary>The last one is the newest.</summary>
    public List<LevelPlay> Plays { get; set; } = [];

    /// <summary>How many shifts were played to their end.</summary>
    public int Finished { get; set; }

    /// <summary>None while the level is locked.</summary>
    public LevelProgress? Find(LevelPath level) => Progress.Find(progress => progress.Level == level);

    public bool IsPassed(LevelPath level) => Find(level) is { Stars.Length: > 0 };

    public LevelProgress Open(LevelPath level)
    {
        if (Find(level) is { } known)
            return known;
        var progress = new LevelProgress { Level = level };
        Progress.Add(progress);
        return progress;
    }

    public void Add(LevelPlay play)
    {
        Plays.Add(play);
        Plays.RemoveRange(0, Math.Max(Plays.Count - PlaysKept, 0));
    }
}
