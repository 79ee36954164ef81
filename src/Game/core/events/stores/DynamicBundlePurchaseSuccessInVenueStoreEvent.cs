/*
 * Signals, without a payload, that a dynamic bundle was bought in the venue store.
 */
namespace Marrowick.Game;

public sealed class DynamicBundlePurchaseSuccessInVenueStoreEvent
    : GameSignal<DynamicBundlePurchaseSuccessInVenueStoreEvent>;
