/*
 * Signals the start of a store purchase, without saying which item.
 */
namespace Marrowick.Game;

public sealed class OnStoreItemPurchaseStarted : GameSignal<OnStoreItemPurchaseStarted>;
