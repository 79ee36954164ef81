namespace Marrowick.Game;

/// <summary>Shared by a guest and the fill of his coin meter.</summary>
public sealed class CoinMeterLink
{
    public int customerEntityId;
    public int fillEntityId;
    public float fillRatio;
    public int maxCoins;
}
