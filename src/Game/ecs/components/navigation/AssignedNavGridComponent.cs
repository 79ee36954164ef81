using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Navigation grid that the entity belongs to.</summary>
public sealed class AssignedNavGridComponent : Cloneable, IComponent
{
    public NavGrid? navGrid;
}
