/*
 * Supplies the camera call that pans to the event area and opens it; the event id and the callback
 * go through AMapQContentEventArea.
 */
namespace Marrowick.Game;

public sealed class MapQContent_OpenNIPEventArea(int eventId, Action<LTHomeModalOpenResult>? onComplete)
    : AMapQContentEventArea(ContentType.MapOpenNIPEventArea, eventId, onComplete)
{
    private protected override void Open(MapCameraManager camera, Action<LTHomeModalOpenResult> onOpened) =>
        camera.CameraPanZoomToAndOpenNIPEventArea_Unqueued(EventId, onOpened);
}
