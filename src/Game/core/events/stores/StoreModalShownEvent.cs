/*
 * Tells listeners whether a store modal has been shown (true) or hidden (false).
 */
namespace Marrowick.Game;

public sealed class StoreModalShownEvent(bool shown) : GameEvent<StoreModalShownEvent>
{
    public readonly bool shown = shown;

    public static void Post(bool shown) => new StoreModalShownEvent(shown).PostInternal(EVENT_ID);
}
