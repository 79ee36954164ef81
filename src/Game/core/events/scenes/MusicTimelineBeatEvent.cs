/*
 * Passes a beat of the music timeline to observers as a number.
 */
namespace Marrowick.Game;

public sealed class MusicTimelineBeatEvent(int beat) : GameEvent<MusicTimelineBeatEvent>
{
    public readonly int beat = beat;

    public static void Post(int beat) => new MusicTimelineBeatEvent(beat).PostInternal(EVENT_ID);
}
