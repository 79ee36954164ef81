using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Container such as a hand or slot, with an optional initial content.</summary>
public sealed class ContainerComponentView : AComponentView<ContainerComponent>
{
    /// <summary>Adds the container to the entity tree even if it has neither a parent nor a content.</summary>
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
