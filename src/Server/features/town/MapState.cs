namespace Marrowick.Server;

[Saved("map")]
internal sealed class MapState
{
    /// <summary>Places that the player has changed, by id.</summary>
    public Dictionary<int, Place> Places { get; set; } = [];

    /// <summary>Ids of sets whose reward was given.</summary>
    public List<int> ClaimedSets { get; set; } = [];

    public List<SpawnObject> SpawnObjects { get; set; } = [];

    public int LastSpawnId { get; set; }

    /// <summary>Times are Unix milliseconds; 0 for none.</summary>
    internal sealed class Place
    {
        public List<int> Owned { get; set; } = [];

        /// <summary>Id of the current look.</summary>
        public int Shown { get; set; }

        public long ChangedAt { get; set; }

        public long BuildStart { get; set; }

        public long BuildEnd { get; set; }

        public bool IsBuilding => BuildEnd != 0;

        public void EndBuild() => (BuildStart, BuildEnd) = (0, 0);
    }

    /// <param name="Id">Unique id.</param>
    /// <param name="ConfigId">Id of its kind.</param>
    /// <param name="Timestamp">Time at which it appears.</param>
    internal sealed record SpawnObject(int Id, int ConfigId, long Timestamp);
}
