namespace Marrowick.Game;

/// <summary>Also registers the object, so that tutorials can point at it.</summary>
public sealed class TappableComponentView : AComponentView<TappableComponent>
{
    public override void Setup()
    {
        base.Setup();
        if (LinkedEntity is { } entity)
            TutorialManager.Instance.RegisterObject(entity);
    }
}
