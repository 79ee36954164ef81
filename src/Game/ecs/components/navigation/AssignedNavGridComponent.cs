using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The floor that it belongs to.</summary>
public sealed class AssignedNavGridComponent : Cloneable, IComponent
{
    public NavGrid? navGrid;
}
