namespace Marrowick.Game;

/// <summary>Owns the catalogue of the store. The town has no store, so that is empty and never opens.</summary>
[Unbuilt("upgrades")]
public sealed class GlobalStoreManager : ASingleton<GlobalStoreManager>
{
    public enum StoreState
    {
        Closed,
        Opening,
        Open,
        Closing,
    }

    public StoreState State => StoreState.Closed;

    /// <summary>The last catalogue.</summary>
    public GlobalStoreResponse? CurrentGlobalStoreResponse => null;

    /// <param name="scrollToId">What the player is to see first, empty for the beginning.</param>
    public void OpenGlobalStore(string scrollToId) { }

    /// <summary>Answers whether the server has been asked.</summary>
    public bool LoadGlobalStore(bool canFailSilently, Action<bool>? onStoreRequestComplete, bool forceRefresh)
    {
        InvokeUtils.ProtectedInvoke(onStoreRequestComplete, false);
        return false;
    }

    public bool HasPriorityOffers(long nowTimeMS) => false;

    public StorePackage? GetTopOfferForGlobalStore() => null;

    public void ClearAtlas() { }

    /// <summary>Answers whether the player has too little, and has been told so.</summary>
    public bool OpenInsufficientCurrencyIfNeeded(
        ItemQuantity[] costComponents, Action<bool, ItemQuantity[]?>? purchaseSuccess)
    {
        if (PlayerDataUtils.CanAffordCost(costComponents))
            return false;
        OpenInsufficientCurrency(costComponents, purchaseSuccess);
        return true;
    }

    /// <summary>Tells the player what he lacks.</summary>
    /// <param name="purchaseSuccess">Whether he has enough afterwards, and what he has bought for that.</param>
    public void OpenInsufficientCurrency(
        ItemQuantity[] costComponents, Action<bool, ItemQuantity[]?>? purchaseSuccess) =>
        SceneUtils.DisplayGenericMessagePopup(
            StringManager.Instance.GetString("GlobalStore:NotEnough"),
            PlayerDataUtils.GetInsufficientString(costComponents),
            "",
            () => InvokeUtils.ProtectedInvoke(purchaseSuccess, false, null));
}
