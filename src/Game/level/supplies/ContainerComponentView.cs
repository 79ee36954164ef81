using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A hand or a slot, which may hold something from the start.</summary>
public sealed class ContainerComponentView : AComponentView<ContainerComponent>
{
    /// <summary>It belongs to the tree of entities even while it has neither parent nor occupant.</summary>
    [Authored] internal bool m_IsReplaceNodeAndView = true;
    [Authored] internal SceneObject? m_Occupant;

    protected override void Complete()
    {
        if (m_IsReplaceNodeAndView && !Entity.hasNode)
            Entity.AddNode(-1, []);
        if (m_Occupant != null)
            m_Component.occupantId = GameEntityLink.LinkEntity(m_Occupant).id.value;
        SceneNodeView.SetActive(m_Component.availableBG, false);
    }
}
