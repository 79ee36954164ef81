/*
 * Bundles the coin meter systems, so that CustomerSystems_DinerHotel can register them as a single
 * child.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems for coin meters.</summary>
public sealed class CoinMeterSystems : Feature
{
    public CoinMeterSystems(Contexts contexts)
    {
        Add(new CoinMeterFillSystem(contexts));
        Add(new CoinMeterFillSpriteSystem(contexts));
        Add(new HideCoinMeterOnSatisfiedSystem(contexts));
    }
}
