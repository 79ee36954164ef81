namespace Marrowick.Game;

/// <summary>Without a place of their own, ingredients take off from its object.</summary>
public sealed class FlyToLinkComponentView : AComponentView<FlyToLinkComponent>
{
    protected override void Complete()
    {
        if (m_Component.transforms is not { Length: > 0 })
            m_Component.transforms = [Transform];
    }
}
