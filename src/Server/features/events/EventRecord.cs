namespace Marrowick.Server;

/// <summary>A player's progress in one run of an event.</summary>
internal sealed class EventRecord
{
    public int RunId { get; init; }

    /// <summary>Whether the player has collected the prize.</summary>
    public bool IsCollected { get; set; }

    /// <summary>Whether the game has been told that the prize was collected, and no longer shows this run.</summary>
    public bool IsReported { get; set; }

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

        /// <summary>Best score without bonuses; −1 before the first completed shift.</summary>
        public int BaseScore { get; set; } = -1;

        public int Score { get; set; } = -1;

        public int Attempts { get; set; }

        /// <summary>Numbers of completed goals, and of paid ones.</summary>
        public int[] Stars { get; set; } = [];

        public int[] Claimed { get; set; } = [];

        /// <summary>Unix milliseconds; 0 without a waiting time.</summary>
        public long OpensAt { get; set; }
    }
}
