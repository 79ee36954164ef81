namespace Marrowick.Game;

/// <summary>A venue event in the list. It is played with the usual energy.</summary>
public sealed class VVEEventSlot : NIPEventSlot
{
    private protected override EnergyType EnergyType => EnergyType.Standard;

    /// <summary>A tutorial about it comes first.</summary>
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
