namespace Marrowick.Game;

/// <summary>What can be tapped, a tutorial can point at.</summary>
public sealed class TappableComponentView : AComponentView<TappableComponent>
{
    public override void Setup()
    {
        base.Setup();
        if (LinkedEntity is { } entity)
            TutorialManager.Instance.RegisterObject(entity);
    }
}
