using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Shows a guest's growing bill on a meter.</summary>
public sealed class CoinMeterTargetComponent : IComponent
{
    public CoinMeterLink? link;
}
