namespace Marrowick.Server;

/// <summary>A player's progress with all characters.</summary>
[Saved("characters")]
internal sealed class CharacterState
{
    /// <summary>Progress by character id. Missing characters are at their starting level.</summary>
    public Dictionary<int, Record> Records { get; set; } = [];

    /// <summary>False in saves from before meetings were recorded.</summary>
    public bool HasMeetings { get; set; }

    public Record Open(int id)
    {
        if (!Records.TryGetValue(id, out var record))
            Records[id] = record = new Record();
        return record;
    }

    internal sealed class Record
    {
        /// <summary>Whether the player has served the character.</summary>
        public bool IsMet { get; set; }

        public int Level { get; set; } = 1;

        /// <summary>Hearts collected since the last level.</summary>
        public int Hearts { get; set; }

        /// <summary>Total hearts by venue id.</summary>
        public Dictionary<int, int> HeartsByVenue { get; set; } = [];

        /// <summary>Ids of skins that the character did not have from the start.</summary>
        public List<int> Skins { get; set; } = [];

        /// <summary>Id of the current skin; 0 for the standard one.</summary>
        public int WornSkin { get; set; }
    }
}
