namespace Marrowick.Game;

/// <summary>Objects that fly from a table to the HUD.</summary>
public enum FlyToUIType
{
    UNDEFINED,
    COIN,
    HEART,
    CUSTOMER,
    BRISKO,
    PROJECT_POINT,
    TRUCK_BUCK,
}
