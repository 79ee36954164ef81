namespace Marrowick.Game;

/// <summary>Bought, failed or cancelled.</summary>
public sealed class OnStoreItemPurchaseEnded : GameSignal<OnStoreItemPurchaseEnded>;
