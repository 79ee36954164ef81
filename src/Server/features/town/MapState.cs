namespace Marrowick.Server;

[Saved("map")]
internal sealed class MapState
{
    /// <summary>Those that the player has changed, by their ids.</summary>
    public Dictionary<int, Place> Places { get; set; } = [];

    /// <summary>Sets whose reward was given.</summary>
    public List<int> ClaimedSets { get; set; } = [];

    public List<SpawnObject> SpawnObjects { get; set; } = [];

    public int LastSpawnId { get; set; }

    /// <summary>Times are Unix milliseconds, 0 for none.</summary>
    internal sealed class Place
    {
        public List<int> Owned { get; set; } = [];

        /// <summary>The look that shows.</summary>
        public int Shown { get; set; }

        public long ChangedAt { get; set; }

        public long BuildStart { get; set; }

        public long BuildEnd { get; set; }

        public bool IsBuilding => BuildEnd != 0;

        public void EndBuild() => (BuildStart, BuildEnd) = (0, 0);
    }

    /// <param name="Id">No two ever share one.</param>
    /// <param name="ConfigId">Its kind.</param>
    /// <param name="Timestamp">It is there from then on.</param>
    internal sealed record SpawnObject(int Id, int ConfigId, long Timestamp);
}
