using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The meter of coins over a guest.</summary>
public sealed class CoinMeterSystems : Feature
{
    public CoinMeterSystems(Contexts contexts)
    {
        Reserve("CoinMeterFillSystem", "boosts");
        Reserve("CoinMeterFillSpriteSystem", "boosts");
        Reserve("HideCoinMeterOnSatisfiedSystem", "boosts");
    }
}
