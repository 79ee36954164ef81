/*
 * Hands listeners the global store that has awoken, so they need not look it up.
 */
namespace Marrowick.Game;

public sealed class GlobalStoreAwakeEvent(AGlobalStore globalStore) : GameEvent<GlobalStoreAwakeEvent>
{
    public readonly AGlobalStore globalStore = globalStore;

    public static void Post(AGlobalStore globalStore) => new GlobalStoreAwakeEvent(globalStore).PostInternal(EVENT_ID);
}
