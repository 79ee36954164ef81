namespace Marrowick.Game;

/// <summary>What stands in a part of the town. All are ascending, names in ordinal order.</summary>
public sealed class MapChunkCachedData
{
    /// <summary>Names of places that can be built up.</summary>
    public string[]? groupSelectors;

    public int[]? mapNIPEventAreaIds;
    public int[]? mapOdalieVaultEventAreaIds;
    public int[]? venueButtonIds;
    public string[]? namedMapObjects;
}
