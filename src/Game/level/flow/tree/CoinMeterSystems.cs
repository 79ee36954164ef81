using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The meter of coins over a guest.</summary>
public sealed class CoinMeterSystems : Feature
{
    public CoinMeterSystems(Contexts contexts)
    {
        Add(new CoinMeterFillSystem(contexts));
        Add(new CoinMeterFillSpriteSystem(contexts));
        Add(new HideCoinMeterOnSatisfiedSystem(contexts));
    }
}
