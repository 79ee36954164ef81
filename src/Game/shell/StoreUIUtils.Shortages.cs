using Marrowick.Engine;

namespace Marrowick.Game;

public static partial class StoreUIUtils
{
    /// <summary>Screen that was opened because the player has too little currency.</summary>
    public enum OpenICFlowResult
    {
        None = 0,
        OpenedGlobalStore = 1,
        OpenedNotEnoughStarsModal = 2,
        OpenedNotEnoughNIPCurrencyModal = 3,
    }

    public static OpenICFlowResult OpenInsufficientCurrencyIfNeeded(
        Cost? cost, string itemBeingPurchased, Sprite? itemIcon, Action<bool, ItemQuantity[]?>? purchaseSuccess,
        Sprite? miniIcon = null, int itemQuantity = 1) =>
        OpenInsufficientCurrencyIfNeeded(
            cost?.components, itemBeingPurchased, itemIcon, purchaseSuccess, miniIcon, itemQuantity);

    /// <param name="purchaseSuccess">Called with whether the player can pay afterwards, and what they bought.</param>
    public static OpenICFlowResult OpenInsufficientCurrencyIfNeeded(
        ItemQuantity[]? costComponents, string itemBeingPurchased, Sprite? itemIcon,
        Action<bool, ItemQuantity[]?>? purchaseSuccess, Sprite? miniIcon = null, int itemQuantity = 1)
    {
        if (costComponents is not { Length: > 0 }
            || PlayerDataUtils.GetRequiredCurrencies(costComponents) is not { Count: > 0 } missing)
            return OpenICFlowResult.None;
        var config = StaticConfigController.Instance;
        foreach (var line in missing.Where(static line => line.type == AwardableItemType.Currency))
        {
            if (config.FindNeighborhoodForCurrencyWithId(line.refId) is not null
                && TryPushNotEnoughStarsModal(line.refId, line.quantity).path != LevelPath.Undefined)
                return OpenICFlowResult.OpenedNotEnoughStarsModal;
            if (config.FindLTEventForCurrencyWithId(line.refId) is { } ltEvent)
            {
                // What it buys is sold in the van, so there is no way to go.
                if (ltEvent.type == LTEventType.cooking)
                    CookEventTruckBuckInfoModal.Open(CurrencyUtils.GetTotal(costComponents, line.refId), null);
                else
                    NotEnoughNIPCurrencyModal.PushModal(line.quantity, ltEvent.id);
                return OpenICFlowResult.OpenedNotEnoughNIPCurrencyModal;
            }
        }
        GlobalStoreManager.Instance.OpenInsufficientCurrency(
            costComponents, itemBeingPurchased, itemIcon, purchaseSuccess, miniIcon, itemQuantity);
        return OpenICFlowResult.OpenedGlobalStore;
    }

    /// <summary>Asks before a package is paid. A player who has too little sees the store first, and is not asked.</summary>
    public static void AskBeforePaying(
        string question, StorePackage? package, SceneUtils.ConfirmationPopupClosedDelegate answered)
    {
        if (StorePackageUtils.GetCostComponents(package) is { Length: > 0 } cost && PlayerDataUtils.CanAffordCost(cost))
            AskBeforePaying(question, cost, answered);
        else
            answered(true);
    }

    /// <summary>Asks before a click spends pearls.</summary>
    /// <param name="question">Id of a text. "…:details" may say what is bought.</param>
    /// <param name="answered">Called with whether the player agrees.</param>
    /// <param name="purpose">What it is paid for, where the question does not say that.</param>
    public static void AskBeforePaying(
        string question, ItemQuantity[] cost, SceneUtils.ConfirmationPopupClosedDelegate answered, string purpose = "")
    {
        var texts = StringManager.Instance;
        var price = string.Join(", ", cost.Select(static line => line.GetName(displayQuantity: true)));
        // Not every screen shows it.
        var balance = string.Join(", ", cost.Select(static line =>
            StringUtils.FormatNumber(PlayerDataController.Instance.GetCurrencyBalance(line.refId))));
        var details = texts.GetStringOrEmpty(question + ":details");
        SceneUtils.DisplayGenericConfirmationPopup(
            texts.GetString(question),
            (purpose.Length > 0 ? $"{EndSentence(purpose)}<br>" : "") + $"{details} {texts.GetString("Store:Price", [price, balance])}".TrimStart(),
            "",
            "",
            answered);
    }

    private static string EndSentence(string title) => char.IsPunctuation(title[^1]) ? title : title + ".";

    /// <summary>Names a level where such stars can be earned, with a button that opens it.</summary>
    public static LevelSelection TryPushNotEnoughStarsModal(int costCurrency, int costQuantity)
    {
        if (InfiniteQuickPlayLevelSelector.CanEarnCurrency(costCurrency))
        {
            var endless = InfiniteQuickPlayCache.Instance.GetStatus().levelOverride.currentLevelSelection;
            NotEnoughStarsModal.PushModal(costQuantity, endless);
            return endless;
        }
        if (StaticConfigController.Instance.FindNeighborhoodForCurrencyWithId(costCurrency) is not { } neighborhood)
            return default;
        if (StaticConfigController.Instance.GetNextFiniteLevelToEarnStars(neighborhood.venueIds) is not { } level)
            return new LevelSelection(
                LevelSelectionController.GetHighestUnlockedVenueIdInNeighborhood(neighborhood), 0, 0,
                Level.LevelType.unknown);
        if (level.venueId >= 1)
            NotEnoughStarsModal.PushModal(costQuantity, level.Selection);
        return level.Selection;
    }
}
