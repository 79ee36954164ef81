/*
 * Passes a marker of the music timeline to observers, which tell markers apart by text.
 */
namespace Marrowick.Game;

public sealed class MusicTimelineMarkerEvent(string musicMarker) : GameEvent<MusicTimelineMarkerEvent>
{
    public readonly string musicMarker = musicMarker;

    public static void Post(string musicMarker) => new MusicTimelineMarkerEvent(musicMarker).PostInternal(EVENT_ID);
}
