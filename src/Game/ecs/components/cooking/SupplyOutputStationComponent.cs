/*
 * Marks a station that puts out supplies, with the transform of its slot.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

[CapitalName, PlainView]
public sealed class SupplyOutputStationComponent : Cloneable, IComponent
{
    public Transform? slotTransform;
}
