namespace Marrowick.Game;

/// <summary>Destination of ingredient flights. Without child nodes, ingredients take off from this object.</summary>
public sealed class FlyToLinkComponentView : AComponentView<FlyToLinkComponent>
{
    protected override void Complete()
    {
        if (m_Component.transforms is not { Length: > 0 })
            m_Component.transforms = [Transform];
    }
}
