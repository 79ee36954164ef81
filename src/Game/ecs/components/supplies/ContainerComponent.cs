using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Slot for one item, such as a hand, a seat or a place on a shelf.</summary>
public sealed class ContainerComponent : Cloneable, IComponent
{
    /// <summary>Entity id, or -1 while empty.</summary>
    public int occupantId = -1;

    public List<string> typesAccepted = [];
    public bool enabled = true;
    public bool acceptsDropoffs;

    /// <summary>Shown while the slot is free.</summary>
    public SceneObject? availableBG;
}
