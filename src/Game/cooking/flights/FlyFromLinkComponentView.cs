namespace Marrowick.Game;

/// <summary>Without a landing place of their own, ingredients land on its object.</summary>
public sealed class FlyFromLinkComponentView : AComponentView<FlyFromLinkComponent>
{
    protected override void Complete()
    {
        if (m_Component.transform == null)
            m_Component.transform = Transform;
    }
}
