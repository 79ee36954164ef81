/*
 * Names the bin's sound and lists the supply ids allowed for helpers, an empty list at first.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Bin for unwanted supplies.</summary>
[PlainView]
public sealed class DiscardStationComponent : Cloneable, IComponent
{
    public string discardSfx = "";
    public int[] allowedHelperSupplyIds = [];
}
