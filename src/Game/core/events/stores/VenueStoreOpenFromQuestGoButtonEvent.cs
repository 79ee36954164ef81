namespace Marrowick.Game;

/// <summary>
/// <c>opened</c> is true while the store is being opened, false once it is open or has failed to open.
/// </summary>
public sealed class VenueStoreOpenFromQuestGoButtonEvent(bool opened) : GameEvent<VenueStoreOpenFromQuestGoButtonEvent>
{
    public readonly bool StoreOpening = opened;

    public static void Post(bool opened) => new VenueStoreOpenFromQuestGoButtonEvent(opened).PostInternal(EVENT_ID);
}
