namespace Marrowick.Game;

/// <summary>Ties a station that is worked by a stroke to the places where that begins and ends.</summary>
public sealed class ModStationComponentView : AComponentView<ModStationComponent>
{
    public override void Setup()
    {
        base.Setup();
        if (m_Component is { startInvokeType: ModStationComponent.ModInvokeType.UpwardSwipe, upwardSwipe: { } swipe })
            swipe.LinkBottomAndTop(Entity, Contexts.sharedInstance.game);
    }
}
