namespace Marrowick.Game;

/// <summary>A purchase has ended: bought, failed or cancelled.</summary>
public sealed class OnStoreItemPurchaseEnded : GameSignal<OnStoreItemPurchaseEnded>;
