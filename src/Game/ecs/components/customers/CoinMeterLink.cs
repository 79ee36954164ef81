namespace Marrowick.Game;

/// <summary>Connects a guest with the fill of their coin meter.</summary>
public sealed class CoinMeterLink
{
    public int customerEntityId;
    public int fillEntityId;
    public float fillRatio;
    public int maxCoins;
}
