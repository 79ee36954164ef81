using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Offers missing currency to a player who cannot afford something, then continues the purchase.</summary>
public sealed partial class GlobalStoreManager
{
    private const int MostBundles = 2;

    private bool m_InsufficientCurrencyRequestInFlight;
    private ItemQuantity[] m_ICTotalCost = [];

    /// <summary>Opens the store once more, with the offers that are left.</summary>
    private Action? m_OfferRest;

    /// <summary>Whether the player has bought something that is not enough.</summary>
    private bool m_IsStillShort;

    /// <summary>Called when the player has enough or gives up.</summary>
    private Action<bool, ItemQuantity[]?>? m_IC_PurchaseSuccess;

    /// <summary>Called when the store has closed after the player bought enough.</summary>
    private Action? m_AskAgain;

    public GlobalStoreResponse? CurrentInsufficientCurrencyResponse { get; private set; }

    /// <summary>Missing amounts.</summary>
    internal IReadOnlyList<ItemQuantity> RequiredCurrencies { get; private set; } = [];

    /// <summary>Icon and amount of what the player wants to buy.</summary>
    internal Sprite? InsufficientCurrencyIcon { get; private set; }

    internal Sprite? InsufficientCurrencyMiniIcon { get; private set; }

    internal int ICItemQuantity { get; private set; } = 1;

    /// <summary>Opens the store with offers for the missing currency.</summary>
    /// <param name="itemBeingPurchased">Name used in analytics.</param>
    /// <param name="purchaseSuccess">Called once, with whether the player has enough now and what they bought.</param>
    /// <param name="canShowAdTile">Reserves a place for a video ad that pays currency.</param>
    public void OpenInsufficientCurrency(
        ItemQuantity[] costComponents, string itemBeingPurchased, Sprite? iconSprite,
        Action<bool, ItemQuantity[]?>? purchaseSuccess, Sprite? miniIcon = null, int itemQuantity = 1,
        bool canShowAdTile = true)
    {
        if (ICStoreState is StoreState.Opening or StoreState.Open || m_InsufficientCurrencyRequestInFlight)
        {
            InvokeUtils.ProtectedInvoke(purchaseSuccess, false, null);
            return;
        }
        DLCController.Instance.Setup();
        AssetPooler.Instance.Setup();
        (ICStoreState, ScrollToId, CurrentInsufficientCurrencyResponse) = (StoreState.Opening, "", null);
        (m_ICTotalCost, m_IC_PurchaseSuccess) = (costComponents, purchaseSuccess);
        RequiredCurrencies = PlayerDataUtils.GetRequiredCurrencies(costComponents);
        (InsufficientCurrencyIcon, InsufficientCurrencyMiniIcon, ICItemQuantity) = (iconSprite, miniIcon, itemQuantity);
        Report(itemBeingPurchased);
        m_OfferRest = () => OpenInsufficientCurrency(
            costComponents, itemBeingPurchased, iconSprite, purchaseSuccess, miniIcon, itemQuantity, canShowAdTile);

        LoadAtlas(isLoaded => StartBuildingInsufficientCurrencyStore(isLoaded, canShowAdTile));
        m_InsufficientCurrencyRequestInFlight = true;
        SessionManager.Instance.ApiRequest(new InsufficientCurrencyRequest(
            RequiredCurrencies,
            HttpUtils.IfSuccessful<GlobalStoreResponse>((_, response) =>
            {
                m_InsufficientCurrencyRequestInFlight = false;
                CurrentInsufficientCurrencyResponse = response;
                StartBuildingInsufficientCurrencyStore(true, canShowAdTile);
            }),
            (_, _, _) =>
            {
                m_InsufficientCurrencyRequestInFlight = false;
                StartBuildingInsufficientCurrencyStore(false, canShowAdTile);
            }));
    }

    public void ICStoreDoneOpening() => ICStoreState = Opened(ICStoreState);

    public void ICStoreStartClosing() => ICStoreState = Closing(ICStoreState);

    /// <summary>
    /// Called by the screen when it is popped, and again when it is destroyed, for example by a link to another screen.
    /// </summary>
    public void ICStoreDoneClosing()
    {
        if (ICStoreState is not (StoreState.Open or StoreState.Closing))
            return;
        if (m_IsStillShort)
        {
            (ICStoreState, m_IsStillShort) = (StoreState.Closed, false);
            m_OfferRest!();
        }
        else
        {
            EndShortfall();
        }
    }

    /// <summary>Continues the original purchase, or offers the rest when the player still has too little.</summary>
    public void SuccessfulICPurchaseCompletion(bool result, ItemQuantity[]? itemsBought)
    {
        // It may have been a daily deal, which the store must not offer again.
        RefreshCooldownTimer.End();
        m_IsStillShort = PlayerDataUtils.GetRequiredCurrencies(m_ICTotalCost).Count > 0;
        if (!m_IsStillShort)
            AnswerPurchase(result, itemsBought);
    }

    /// <summary>
    /// Asks whether to pay, now that the player has enough. The question waits until the store has closed.
    /// </summary>
    /// <param name="asker">Nothing is asked, or bought, when the player has left it.</param>
    internal void AskAfterShortfall(Component asker, Action ask)
    {
        if (ICStoreState == StoreState.Closed)
            Ask();
        else
            m_AskAgain = Ask;

        void Ask()
        {
            if (Live.Exists(asker))
                ask();
        }
    }

    public void ClearInsufficientCurrencyProperties() =>
        (InsufficientCurrencyIcon, InsufficientCurrencyMiniIcon, ICItemQuantity) = (null, null, 1);

    /// <summary>Called for the offers and for their atlas. The later call opens the screen.</summary>
    private void StartBuildingInsufficientCurrencyStore(bool success, bool canShowAdTile)
    {
        if (ICStoreState != StoreState.Opening)
            return;
        if (!success)
        {
            EndShortfall();
            return;
        }
        if (m_GlobalStoreAtlas == null || CurrentInsufficientCurrencyResponse is not { } offers)
            return;
        if (!ChooseOffers(offers, canShowAdTile ? 3 : 4))
        {
            SceneUtils.DisplayGenericLocalizedMessagePopup(
                "NoCurrencyOffers:Title", "NoCurrencyOffers:Body", "NoCurrencyOffers:Button");
            AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_negative_1");
            EndShortfall();
            return;
        }
        AStoreView.PushStoreScene(
            ScenePaths.kInsufficientCurrencyStore,
            scene =>
            {
                foreach (var store in scene.FindAll<AGlobalStore>())
                    store.SetCanShowAdTile(canShowAdTile);
            },
            () =>
            {
                CurrentInsufficientCurrencyResponse = null;
                EndShortfall();
            });
    }

    private void EndShortfall()
    {
        ICStoreState = StoreState.Closed;
        ClearInsufficientCurrencyProperties();
        AnswerPurchase(false, null);
        var ask = m_AskAgain;
        m_AskAgain = null;
        InvokeUtils.ProtectedInvoke(ask);
    }

    private void AnswerPurchase(bool result, ItemQuantity[]? itemsBought)
    {
        var waiting = m_IC_PurchaseSuccess;
        m_IC_PurchaseSuccess = null;
        InvokeUtils.ProtectedInvoke(waiting, result, itemsBought);
    }

    /// <summary>Shows offers that cover the missing amount, and hides smaller ones behind "more".</summary>
    /// <param name="places">Number of places for bank packages.</param>
    /// <returns>Whether there are any offers.</returns>
    internal bool ChooseOffers(GlobalStoreResponse offers, int places)
    {
        var bundlePlaces = MostBundles;
        var isWorthOpening = false;
        foreach (var tile in offers.Tiles)
        {
            foreach (var offer in tile.packages)
            {
                if (!PlayerDataUtils.CanAffordCost(StorePackageUtils.GetCostComponents(offer))
                    || (tile.name == Bank && !GivesOnlyWhatIsMissing(offer))
                    || (tile is AdRewardStoreTile && !IsMissing(StaticConfig.CurrencyType.kGold)))
                    offer.SetDoNotShow(true);
                if (offer.doNotShow)
                    continue;
                isWorthOpening = true;
                if (tile is AdRewardStoreTile)
                    continue;
                offer.SetHidden(!RequiredCurrencies.All(missing => GivesEnough(offer, missing)) || tile.name switch
                {
                    Bank => places-- <= 0,
                    Bundles => bundlePlaces-- <= 0,
                    _ => false,
                });
            }
        }
        for (var i = 0; i < offers.Tiles.Length; i++)
        {
            if (offers.Tiles[i] is not { name: Bank } bank)
                continue;
            foreach (var offer in bank.packages.Where(static offer => offer is { hide: true, doNotShow: false }))
                offer.SetHidden(places-- <= 0);
            offers.Tiles[i] = new GlobalStoreTile(
                bank.id, bank.name, bank.locIdTitle, SortBank(bank.packages), bank.order);
        }
        // A clip pays least.
        offers.Tiles = [.. offers.Tiles.OrderBy(static tile => tile is AdRewardStoreTile)];
        return isWorthOpening;
    }

    internal bool IsMissing(StaticConfig.CurrencyType currency) => RequiredCurrencies.Any(
        missing => missing.type == AwardableItemType.Currency && missing.refId == (int)currency);

    private bool GivesOnlyWhatIsMissing(StorePackage offer) =>
        offer.reward?.contents.All(item => RequiredCurrencies.Any(
            missing => (missing.type, missing.refId) == (item.type, item.refId))) == true;

    private static bool GivesEnough(StorePackage offer, ItemQuantity missing) =>
        offer.reward?.contents.Any(item =>
            (item.type, item.refId) == (missing.type, missing.refId) && item.quantity >= missing.quantity) == true
        || offer.loot.Any(entry =>
            (entry.type, entry.refId) == (missing.type, missing.refId) && entry.quantity >= missing.quantity);

    /// <summary>Sorts plain packages first, then by size.</summary>
    private static StorePackage[] SortBank(StorePackage[] packages) =>
    [
        .. packages
            .Where(static offer => offer.reward is not null)
            .OrderBy(static offer => offer.reward!.contents.Length)
            .ThenBy(
                static offer => offer.reward!.contents
                    .Select(static item => (int)item.type)
                    .Concat(offer.reward.contents.Select(static item => item.refId))
                    .ToArray(),
                Comparer<int[]>.Create(static (a, b) => a.AsSpan().SequenceCompareTo(b)))
            .ThenBy(static offer => offer.reward!.contents.FirstOrDefault()?.quantity),
    ];

    private void Report(string itemBeingPurchased)
    {
        var analytics = VeskaAnalyticsManager.Instance;
        if (itemBeingPurchased.Length == 0)
            return;
        var required = Json.Write(RequiredCurrencies.ToDictionary(
            static missing => missing.GetCurrency()?.name ?? missing.GetName(displayQuantity: false) ?? "",
            static missing => (object?)missing.quantity));
        analytics.SetPassthroughVar("item_being_purchased", itemBeingPurchased);
        analytics.SetPassthroughVar("required_currencies", required);
        analytics.LogPassthroughEvent("ECO", "INSUFFICIENT_CURRENCY", data: new Dictionary<string, object?>
        {
            ["sink"] = itemBeingPurchased,
            ["insufficient_cur"] = required,
        });
        SwrveManager.Instance.LogEvent("Currency.Insufficient");
    }
}
