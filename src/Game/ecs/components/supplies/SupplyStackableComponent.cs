using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A stack whose height an animation shows.</summary>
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
