/*
 * Keeps the amount of a stack with the animated object and the state names that display it, and
 * raises change events for listeners on any entity.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Stack whose height is shown by an animation.</summary>
[ChangeEvent(ListenerTarget.Any)]
public sealed class SupplyStackableComponent : IComponent
{
    public int amount;
    public bool isStatic = true;
    public SceneObject? animObject;
    public string animStatePrefix = "";
    public string animStateSuffix = "";
    public string[] quantityAnimationStates = [];
}
