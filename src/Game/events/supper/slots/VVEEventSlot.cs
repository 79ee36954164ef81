namespace Marrowick.Game;

/// <summary>Venue event in the list. Its levels cost the usual energy.</summary>
public sealed class VVEEventSlot : NIPEventSlot
{
    private protected override EnergyType EnergyType => EnergyType.Standard;

    /// <summary>Starts the event's tutorial first when it is due.</summary>
    private protected override void CameraPanZoomToAndOpenLTEventArea(int eventId)
    {
        if (LTEventManager.Instance.CanStartInteraction)
            MapCameraManager.Instance.CameraPanZoomToAndOpenVVEEventArea(eventId, null, comingFromMap: true);
    }

    private protected override NIPEventSlotContent GetProgressModalSlotContent(LTEventInstance instance) =>
        new VVEEventSlotContent(instance);

    private protected override bool InHomeModalForEvent(LTEventInstance instance) =>
        VVEEventHomeModal.GetCurrentlyShowingModalVVEEventInstance()?.instanceId == instance.instanceId;
}
