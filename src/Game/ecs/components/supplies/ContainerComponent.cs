using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A hand, a seat, a place on a shelf: room for one thing.</summary>
public sealed class ContainerComponent : Cloneable, IComponent
{
    /// <summary>−1 while it is empty.</summary>
    public int occupantId = -1;

    public List<string> typesAccepted = [];
    public bool enabled = true;
    public bool acceptsDropoffs;

    /// <summary>Seen while there is room.</summary>
    public SceneObject? availableBG;
}
