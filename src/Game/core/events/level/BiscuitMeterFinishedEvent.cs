/*
 * Reports the end of the biscuit meter; DidFillCompletely is false when it ended before being
 * full.
 */
namespace Marrowick.Game;

public sealed class BiscuitMeterFinishedEvent(bool didFillCompletely) : GameEvent<BiscuitMeterFinishedEvent>
{
    public readonly bool DidFillCompletely = didFillCompletely;

    public static void Post(bool didFillCompletely) =>
        new BiscuitMeterFinishedEvent(didFillCompletely).PostInternal(EVENT_ID);
}
