using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Moves on a navigation grid, or blocks cells of it.</summary>
[PlainView]
public sealed class NavGridAgentComponent : Cloneable, IComponent
{
    public NavGrid? navGrid;
    public int enabledBlockingLayersMask = -1;

    public override string ToString() =>
        $"NavGrid({(navGrid == null ? "null" : navGrid.SceneObject.Name)};{enabledBlockingLayersMask})";
}
