namespace Marrowick.Game;

/// <summary>Venue event in the list. Its levels cost the usual energy.</summary>
public sealed class VVEEventSlot : NIPEventSlot
{
    private protected override EnergyType EnergyType => EnergyType.Standard;

    /// <summary>Does nothing while a tutorial about events is waiting to be shown.</summary>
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
