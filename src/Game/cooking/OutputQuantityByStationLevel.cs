namespace Marrowick.Game;

public struct OutputQuantityByStationLevel
{
    public int minStationLevel;
    public int outputQuantity;
}
