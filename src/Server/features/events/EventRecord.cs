namespace Marrowick.Server;

/// <summary>How a player does in one run of an event.</summary>
internal sealed class EventRecord
{
    public int RunId { get; init; }

    /// <summary>He has had his prize.</summary>
    public bool IsCollected { get; set; }

    public List<Entry> Levels { get; set; } = [];

    public Entry Open(LevelPath level)
    {
        if (Levels.Find(entry => entry.Level == level) is { } known)
            return known;
        var entry = new Entry { Level = level };
        Levels.Add(entry);
        return entry;
    }

    internal sealed class Entry
    {
        public LevelPath Level { get; init; } = new(0, 0, 0);

        /// <summary>The best without bonuses; −1 before the first shift that was played to its end.</summary>
        public int BaseScore { get; set; } = -1;

        public int Score { get; set; } = -1;

        public int Attempts { get; set; }

        /// <summary>The numbers of the goals that were met, and of those that were paid.</summary>
        public int[] Stars { get; set; } = [];

        public int[] Claimed { get; set; } = [];

        /// <summary>Unix milliseconds; 0 for a level that does not wait for a time.</summary>
        public long OpensAt { get; set; }
    }
}
