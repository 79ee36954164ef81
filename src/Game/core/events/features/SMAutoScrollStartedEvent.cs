/*
 * Reports the SM auto-scroll state; despite the class name, Started may be false.
 */
namespace Marrowick.Game;

public sealed class SMAutoScrollStartedEvent(bool started) : GameEvent<SMAutoScrollStartedEvent>
{
    public readonly bool Started = started;

    public static void Post(bool started) => new SMAutoScrollStartedEvent(started).PostInternal(EVENT_ID);
}
