using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Asks the player before he buys something dear.</summary>
[Unbuilt("upgrades")]
public sealed class PurchaseConfirmModal : Component
{
    public void PurchaseOrPrompt(
        ItemQuantity item, ItemQuantity[] cost, Action purchaseAction,
        Action<IReadOnlyList<ItemQuantity>>? onSuccess, Action<bool, string?>? onFailure, bool hideRewardDisplay) =>
        purchaseAction();

    public void PurchaseOrPrompt(
        StorePackage package, string sourceTile, int venueId, Action<IReadOnlyList<ItemQuantity>>? onSuccess,
        Action<bool, string?>? onFailure, bool hideRewardDisplay) => onFailure?.Invoke(true, null);

    public void PromptForPurchase(
        StorePackage package, string sourceTile, int venueId, Action<IReadOnlyList<ItemQuantity>>? callbackSuccess,
        Action<bool, string?>? callbackFailure, bool hideRewardDisplay) => callbackFailure?.Invoke(true, null);
}
