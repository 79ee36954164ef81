using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A guest who needs more than one seat.</summary>
public sealed class OccupyMultipleSlotComponent : Cloneable, IComponent
{
    public int number;
}
