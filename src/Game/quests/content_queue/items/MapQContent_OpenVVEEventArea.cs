/*
 * Supplies the camera call that pans to the event area and opens it, and passes comingFromMap on
 * to it; the event id and the callback go through AMapQContentEventArea.
 */
namespace Marrowick.Game;

/// <param name="comingFromMap">Whether the player tapped the event's place.</param>
public sealed class MapQContent_OpenVVEEventArea(
    int eventId, Action<LTHomeModalOpenResult>? onComplete, bool comingFromMap)
    : AMapQContentEventArea(ContentType.MapOpenVVEEventArea, eventId, onComplete)
{
    private protected override void Open(MapCameraManager camera, Action<LTHomeModalOpenResult> onOpened) =>
        camera.CameraPanZoomToAndOpenVVEEventArea_Unqueued(EventId, onOpened, comingFromMap);
}
