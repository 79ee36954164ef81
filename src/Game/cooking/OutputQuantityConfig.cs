namespace Marrowick.Game;

/// <summary>How many pieces one round of a cooking station gives.</summary>
public struct OutputQuantityConfig
{
    public int outputQuantity;
    public bool stationLevelOverridesOutputQuantity;
    public OutputQuantityByStationLevel[]? outputQuantitiesByStationLevel;
}
