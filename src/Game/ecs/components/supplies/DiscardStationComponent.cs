using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The bin.</summary>
[PlainView]
public sealed class DiscardStationComponent : Cloneable, IComponent
{
    public string discardSfx = "";
    public int[] allowedHelperSupplyIds = [];
}
