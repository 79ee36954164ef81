/*
 * Signals that the venue store object has been retrieved, without passing it along.
 */
namespace Marrowick.Game;

public sealed class OnVenueStoreObjectRetrieved : GameSignal<OnVenueStoreObjectRetrieved>;
