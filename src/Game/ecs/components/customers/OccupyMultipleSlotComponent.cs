using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Number of seats for a guest who needs more than one.</summary>
public sealed class OccupyMultipleSlotComponent : Cloneable, IComponent
{
    public int number;
}
