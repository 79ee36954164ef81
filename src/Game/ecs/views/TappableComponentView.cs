namespace Marrowick.Game;

/// <summary>Registers the object for tutorials that point at it, in addition to adding the component.</summary>
public sealed class TappableComponentView : AComponentView<TappableComponent>
{
    public override void Setup()
    {
        base.Setup();
        if (LinkedEntity is { } entity)
            TutorialManager.Instance.RegisterObject(entity);
    }
}
