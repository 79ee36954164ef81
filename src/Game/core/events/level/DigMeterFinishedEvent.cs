/*
 * Reports the end of the dig meter; DidFillCompletely is false when it ended before being full.
 */
namespace Marrowick.Game;

public sealed class DigMeterFinishedEvent(bool didFillCompletely) : GameEvent<DigMeterFinishedEvent>
{
    public readonly bool DidFillCompletely = didFillCompletely;

    public static void Post(bool didFillCompletely) =>
        new DigMeterFinishedEvent(didFillCompletely).PostInternal(EVENT_ID);
}
