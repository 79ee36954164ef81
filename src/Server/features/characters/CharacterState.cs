namespace Marrowick.Server;

/// <summary>How far the player has come with each character.</summary>
[Saved("characters")]
internal sealed class CharacterState
{
    /// <summary>By their ids. Whoever is missing is as at the start.</summary>
    public Dictionary<int, Record> Records { get; set; } = [];

    /// <summary>False in saves from before the meetings were noted.</summary>
    public bool HasMeetings { get; set; }

    public Record Open(int id)
    {
        if (!Records.TryGetValue(id, out var record))
            Records[id] = record = new Record();
        return record;
    }

    internal sealed class Record
    {
        /// <summary>The player has served him.</summary>
        public bool IsMet { get; set; }

        public int Level { get; set; } = 1;

        /// <summary>Collected since the last level.</summary>
        public int Hearts { get; set; }

        /// <summary>All that he has ever left in a venue, by its id.</summary>
        public Dictionary<int, int> HeartsByVenue { get; set; } = [];

        /// <summary>The ids of those that were not his from the start.</summary>
        public List<int> Skins { get; set; } = [];

        /// <summary>What he wears; 0 for his usual skin.</summary>
        public int WornSkin { get; set; }
    }
}
