namespace Marrowick.Game;

/// <summary>False once the store is open, or could not be opened.</summary>
public sealed class VenueStoreOpenFromQuestGoButtonEvent(bool opened) : GameEvent<VenueStoreOpenFromQuestGoButtonEvent>
{
    public readonly bool StoreOpening = opened;

    public static void Post(bool opened) => new VenueStoreOpenFromQuestGoButtonEvent(opened).PostInternal(EVENT_ID);
}
