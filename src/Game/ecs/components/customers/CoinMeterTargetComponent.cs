using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A guest whose bill is shown growing on a meter.</summary>
public sealed class CoinMeterTargetComponent : IComponent
{
    public CoinMeterLink? link;
}
