namespace Marrowick.Server;

[Saved("levels")]
internal sealed class LevelState
{
    /// <summary>Number of shifts that are kept for late or repeated reports.</summary>
    private const int PlaysKept = 20;

    /// <summary>Unlocked levels.</summary>
    public List<LevelProgress> Progress { get; set; } = [];

    /// <summary>Shifts from oldest to newest.</summary>
    public List<LevelPlay> Plays { get; set; } = [];

    /// <summary>Number of completed shifts.</summary>
    public int Finished { get; set; }

    /// <summary>Returns null while the level is locked.</summary>
    public LevelProgress? Find(LevelPath level) => Progress.Find(progress => progress.Level == level);

    public bool IsPassed(LevelPath level) => Find(level) is { Stars.Length: > 0 };

    /// <summary>Returns the furthest unlocked level of the story that is wanted. Null without one.</summary>
    public LevelPath? FindFurthest(LevelTable levels, Func<LevelPath, bool> isWanted) => Progress
        .Select(progress => progress.Level)
        .Where(level => LevelTable.IsOfStory(level) && levels.IsInStory(level))
        .OrderDescending()
        .FirstOrDefault(isWanted);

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
