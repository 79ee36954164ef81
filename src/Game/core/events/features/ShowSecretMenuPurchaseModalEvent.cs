/*
 * Asks observers to show the purchase modal of the secret menu.
 */
namespace Marrowick.Game;

public sealed class ShowSecretMenuPurchaseModalEvent : GameSignal<ShowSecretMenuPurchaseModalEvent>;
