using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Store of a cooking event: sells recipes and surprise upgrades, and lists everything the player can cook with.
/// </summary>
public sealed class CookingStore : Component
{
    /// <summary>Key of the number of surprise upgrades bought but not yet viewed.</summary>
    public const string kPlayerHasUnviewedStationUpgrade = "UnviewedCookingStationUpgrade";

    /// <inheritdoc cref="kPlayerHasUnviewedStationUpgrade"/>
    public const string kPlayerHasUnviewedSupplyUpgrade = "UnviewedCookingSupplyUpgrade";

    private const string TintKey = "Cooking:Store:NewSupplyPurchase:BGTint:V";

    [Authored] internal WindowMotion m_Window = null!;
    [Authored] internal CookingStoreTabController m_TabController = null!;
    [Authored] internal CookingStoreTab_PurchaseUpgrades m_PurchaseTab = null!;
    [Authored] internal CookingStoreTab_UpgradesBrowser m_SupplyBrowserTab = null!;
    [Authored] internal CookingStoreTab_UpgradesBrowser m_StationBrowserTab = null!;
    [Authored] internal Image m_SupplyPurchaseBGTint;
    [Authored] internal Label m_TitleLabel;

    /// <summary>Shown only when there is an offer.</summary>
    [Authored] internal SceneObject[] m_EnableRootsOnStoreReponse = [];

    /// <summary>Shown only when there is no offer.</summary>
    [Authored] internal SceneObject[] m_DisableRootsOnStoreReponse = [];

    private Action? m_OnClosed;
    private bool m_HasEnded;

    /// <summary>Null while the store is closed.</summary>
    public static CookingStore? Instance => GameState.Of<Place>().Instance;

    public LevelPath LevelPath { get; private set; }

    public CookingStoreResponse? StoreResponse { get; private set; }

    public bool IsPurchasing => m_PurchaseTab.IsPurchasing;

    public bool IsAnimating => m_Window.IsMoving;

    public bool IsClosing => m_Window.IsClosing;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <summary>
    /// Requests the offer for a store that will open by itself, and loads its window if there is reason to.
    /// </summary>
    /// <param name="onReady">Always called. Receives null if there is no offer.</param>
    public static void Prepare(LevelPath level, Action<CookingStoreResponse?> onReady)
    {
        if (!IsOpenIn(level))
        {
            onReady(null);
            return;
        }
        CookingStoreUtils.RequestStore(level, offer =>
        {
            if (offer is not null && HasNews(offer))
                SceneUtils.LoadAhead(ScenePaths.kCookingStore, withTextures: true, () => onReady(offer));
            else
                onReady(offer);
        });
    }

    /// <param name="onClosed">Called once, even when the store cannot be opened.</param>
    /// <param name="isRequested">
    /// False when it opens by itself: it then stays closed if the player can pay for nothing that was out of reach at the
    /// last visit, and ignores hasty taps.
    /// </param>
    /// <param name="prepared">Offer from <see cref="Prepare"/>, or null to request it.</param>
    public static void Show(
        LevelPath level, Action? onClosed, bool isRequested = true, CookingStoreResponse? prepared = null)
    {
        if (!IsOpenIn(level))
            InvokeUtils.ProtectedInvoke(onClosed);
        else if (prepared is not null)
            OpenWithOffer(prepared);
        else
            // The offer comes first, so that the window does not open empty.
            CookingStoreUtils.RequestStore(level, OpenWithOffer);

        void OpenWithOffer(CookingStoreResponse? offer)
        {
            if (!isRequested && offer is not null && !HasNews(offer))
                InvokeUtils.ProtectedInvoke(onClosed);
            else
                Open(level, offer, onClosed, isRequested);
        }
    }

    public void OnCloseButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_back_1");
        Close();
    }

    /// <param name="response">Null before there is an offer.</param>
    public void OnCookingStoreResponse(CookingStoreResponse? response)
    {
        StoreResponse = response;
        foreach (var root in m_EnableRootsOnStoreReponse)
            root.IsActive = response is not null;
        foreach (var root in m_DisableRootsOnStoreReponse)
            root.IsActive = response is null;
        if (response is not null)
        {
            m_PurchaseTab.HandleCookingStoreResponse(response);
            PopulateBrowsers();
        }
        m_TabController.RefreshTabs();
    }

    protected override void Created()
    {
        GameState.Of<Place>().Instance = this;
        OnCookingStoreResponse(null);
    }

    protected override void Frame()
    {
        if (m_HasEnded || CookingUtils.IsCookingEventActiveForChapter(LevelPath.chapterPath, Now))
            return;
        m_HasEnded = Close();
    }

    protected override void Destroyed()
    {
        if (GameState.Of<Place>().Instance == this)
            GameState.Of<Place>().Instance = null;
    }

    private static bool IsOpenIn(LevelPath level) =>
        StaticConfigController.Instance.GetLevelById(level) is { type: Level.LevelType.cooking }
        && CookingUtils.IsCookingEventActiveForChapter(level.chapterPath, Now);

    /// <summary>Returns whether the player can pay for something that was out of reach at the last visit.</summary>
    private static bool HasNews(CookingStoreResponse offer) =>
        offer.Affordable.Except(GameState.Of<Place>().LeftBehind).Any();

    private static void Open(LevelPath level, CookingStoreResponse? offer, Action? onClosed, bool isRequested) =>
        SceneUtils.PushAndFill<CookingStore>(
            ScenePaths.kCookingStore,
            store =>
            {
                store.Populate(level, offer, onClosed);
                if (!isRequested)
                    SceneManager.Instance.IgnoreEarlierTaps();
                AudioManager.Instance.PlaySound("event:/sfx/store/venue_store_popup");
            },
            () => InvokeUtils.ProtectedInvoke(onClosed));

    private bool Close()
    {
        if (IsPurchasing || IsAnimating || IsClosing || SceneManager.Instance.IsTransitioning)
            return false;
        GameState.Of<Place>().LeftBehind = [.. StoreResponse?.Affordable ?? []];
        m_Window.Leave(() => InvokeUtils.ProtectedInvoke(m_OnClosed));
        return true;
    }

    /// <param name="offer">Null if it has to be requested again.</param>
    private void Populate(LevelPath level, CookingStoreResponse? offer, Action? onClosed)
    {
        (LevelPath, m_OnClosed) = (level, onClosed);
        m_TabController.SetTab(CookingStoreTab.PurchaseUpgrades);
        m_PurchaseTab.Init(level, offer);
        if (GenericKeyValueConfigManager.Instance.GetValue($"{TintKey}{level.venueId}")?.Split(',')
                is [var red, var green, var blue]
            && byte.TryParse(red, out var r) && byte.TryParse(green, out var g) && byte.TryParse(blue, out var b))
            m_SupplyPurchaseBGTint.Colour = new Colour(r / 255f, g / 255f, b / 255f);
        var title = string.Concat("CookingStore:Title:", "V", $"{level.venueId}");
        if (StringManager.Instance.HasString(title))
            m_TitleLabel.Localize(title);
    }

    private void PopulateBrowsers()
    {
        m_SupplyBrowserTab.Populate(LevelPath.chapterPath);
        m_StationBrowserTab.Populate(LevelPath.chapterPath);
    }

    private sealed class Place
    {
        public CookingStore? Instance;

        /// <summary>What the player could have paid for when leaving the store.</summary>
        public string[] LeftBehind = [];
    }
}
