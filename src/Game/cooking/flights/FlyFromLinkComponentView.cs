namespace Marrowick.Game;

/// <summary>Source of ingredient flights. Without child nodes, ingredients land on this object.</summary>
public sealed class FlyFromLinkComponentView : AComponentView<FlyFromLinkComponent>
{
    protected override void Complete()
    {
        if (m_Component.transform == null)
            m_Component.transform = Transform;
    }
}
