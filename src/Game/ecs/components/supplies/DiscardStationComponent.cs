using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The bin.</summary>
public sealed class DiscardStationComponent : Cloneable, IComponent
{
    public string discardSfx = "";
    public int[] allowedHelperSupplyIds = [];
}
