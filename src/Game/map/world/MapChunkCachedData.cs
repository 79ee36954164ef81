namespace Marrowick.Game;

/// <summary>Contents of a map chunk. All arrays are sorted in ascending order, names in ordinal order.</summary>
public sealed class MapChunkCachedData
{
    /// <summary>Names of places.</summary>
    public string[]? groupSelectors;

    public int[]? mapNIPEventAreaIds;
    public int[]? mapOdalieVaultEventAreaIds;
    public int[]? venueButtonIds;
    public string[]? namedMapObjects;
}
