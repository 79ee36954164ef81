/*
 * Signals that an avatar item purchase is complete, without naming it.
 */
namespace Marrowick.Game;

public sealed class PurchaseAvatarItemCompleteEvent : GameSignal<PurchaseAvatarItemCompleteEvent>;
