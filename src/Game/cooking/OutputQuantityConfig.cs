namespace Marrowick.Game;

/// <summary>Number of pieces that one run of a cooking station makes.</summary>
public struct OutputQuantityConfig
{
    public int outputQuantity;
    public bool stationLevelOverridesOutputQuantity;
    public OutputQuantityByStationLevel[]? outputQuantitiesByStationLevel;
}
