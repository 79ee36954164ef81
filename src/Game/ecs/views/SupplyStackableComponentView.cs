using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Starts each entity with an empty stack.</summary>
public sealed class SupplyStackableComponentView : AComponentView<SupplyStackableComponent>
{
    public SceneObject? animObject;
    public string[] quantityAnimationStates = [];

    /// <summary>
    /// A new instance carries over only these two fields, so a pooled object does not pass its
    /// previous stack on.
    /// </summary>
    protected override void Complete() =>
        m_Component = new() { animObject = animObject, quantityAnimationStates = quantityAnimationStates };
}
