namespace Marrowick.Game;

/// <summary>Links a station that is operated by a swipe to the swipe's start and end.</summary>
public sealed class ModStationComponentView : AComponentView<ModStationComponent>
{
    public override void Setup()
    {
        base.Setup();
        if (m_Component is { startInvokeType: ModStationComponent.ModInvokeType.UpwardSwipe, upwardSwipe: { } swipe })
            swipe.LinkBottomAndTop(Entity, Contexts.sharedInstance.game);
    }
}
