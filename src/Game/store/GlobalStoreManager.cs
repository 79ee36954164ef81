using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Owns the store catalogue, and opens and closes the screens that show it.</summary>
public sealed partial class GlobalStoreManager : ASingleton<GlobalStoreManager>
{
    internal const string DailyDeals = "dailyDeals", Bank = "iapBank", Bundles = "offerBundle";

    /// <summary>New packages that the player has not seen yet.</summary>
    internal readonly HashSet<int> m_NewPackages = [];

    /// <summary>Set after the first automatic scroll, which shows that the row can be scrolled.</summary>
    internal bool m_ShowedScrollOnOpen;

    private SpriteAtlas? m_GlobalStoreAtlas;

    /// <summary>Music to restore when the store closes. Null while the store has not changed it.</summary>
    private MusicManager.MusicState? m_PreviousMusicState;

    public GlobalStoreManager()
    {
        EntityAssetPoolerUtils.OnSetupVenuePools += OnVenuePoolsSetup;
        HttpUtils.BeforeErrorDisplayedWithResponseData += BeforeConnectionDialogShows;
        GameEventManager.AddObserver<GlobalStoreAwakeEvent>(OnStoreAwake);
        GameEventManager.AddObserver<VenueUpgradeRequestSucceededEvent>(OnUpgraded);
        StoreHttpController.OnStorePurchasePackage += OnPackagePurchased;
    }

    public enum StoreState
    {
        Closed,
        Opening,
        Open,
        Closing,
    }

    public StoreState GlobalStoreState { get; private set; }

    /// <summary>State of the store for missing currency.</summary>
    public StoreState ICStoreState { get; private set; }

    /// <summary>State of the store with the priority offers.</summary>
    public StoreState POStoreState { get; private set; }

    /// <summary>Part of the store to scroll to; empty for the beginning.</summary>
    public string ScrollToId { get; private set; } = "";

    /// <summary>
    /// Id of a package whose contents the player has just seen, so that the store asks at once whether to buy it. 0 for
    /// none.
    /// </summary>
    internal int PackageToOffer { get; set; }

    public int NumNewPackages => m_NewPackages.Count;

    public bool IsTransitioning =>
        ICStoreState is StoreState.Opening or StoreState.Closing || SceneManager.Instance.IsTransitioning;

    private static SceneManager Scenes => SceneManager.Instance;

    private static long Now => ServerTimeController.Instance.GetServerTimeMS();

    /// <summary>Free daily deals that the player has not taken yet. None before the catalogue is loaded.</summary>
    private IEnumerable<StorePackage> Gifts =>
        (CurrentGlobalStoreResponse?.Tiles ?? [])
        .Where(static tile => tile.name == "dailyDeals")
        .SelectMany(static tile => tile.packages)
        .Where(static package => StorePackageUtils.IsFreePackage(package) && !package.purchased && !package.IsExpired(Now));

    /// <summary>Piñatas that the player can break for free.</summary>
    private IEnumerable<StorePackage> FreePinatas =>
        (CurrentGlobalStoreResponse?.Tiles ?? [])
        .SelectMany(static tile => tile.packages)
        .Where(static package => package.reward?.contents.Any(static item =>
            item.type == AwardableItemType.CollectionRoll && PlayerDataUtils.GetOwnedAmount(item.type, item.refId) > 0) == true);

    internal int CountGifts() => Gifts.Count() + FreePinatas.Count();

    /// <summary>Returns true while nothing can be bought.</summary>
    /// <param name="warningContext">Used in the log; empty logs nothing.</param>
    public bool IsBusy(string warningContext = "")
    {
        var isBusy = m_GlobalStoreRequestInProgress is not null || m_InsufficientCurrencyRequestInFlight
            || IsTransitioning;
        if (isBusy && warningContext.Length > 0)
            Log.Warning($"{warningContext}: the store is busy. {this}");
        return isBusy;
    }

    /// <summary>Releases the atlas, which is unloaded with the town before a shift.</summary>
    public void ClearAtlas() => m_GlobalStoreAtlas = null;

    public override string ToString() =>
        $"GlobalStoreManager(scrollToId={ScrollToId}, state={GlobalStoreState}, icState={ICStoreState}, "
        + $"requestInProgress={m_GlobalStoreRequestInProgress is not null})";

    public override void Destroy()
    {
        EntityAssetPoolerUtils.OnSetupVenuePools -= OnVenuePoolsSetup;
        HttpUtils.BeforeErrorDisplayedWithResponseData -= BeforeConnectionDialogShows;
        GameEventManager.RemoveObserver<GlobalStoreAwakeEvent>(OnStoreAwake);
        GameEventManager.RemoveObserver<VenueUpgradeRequestSucceededEvent>(OnUpgraded);
        StoreHttpController.OnStorePurchasePackage -= OnPackagePurchased;
        base.Destroy();
    }

    /// <summary>A package with an upgrade is no longer sold once the player has bought that upgrade elsewhere.</summary>
    private void OnUpgraded(GameEvent upgraded)
    {
        var id = ((VenueUpgradeRequestSucceededEvent)upgraded).ItemRefId;
        var isOffered = CurrentGlobalStoreResponse?.Tiles.Any(tile => tile.packages.Any(package =>
            package.reward?.contents.Any(item => item.type == AwardableItemType.Upgrade && item.refId == id) == true));
        if (isOffered == true)
            RefreshGlobalStoreAllowingSilentFailures();
    }

    /// <summary>Marks a gift as taken, since the catalogue is not loaded anew for it.</summary>
    private void OnPackagePurchased(StorePurchasePackageResponse response)
    {
        if (response.Request is StorePurchasePackageRequest { StorePackageId: var id })
            Gifts.Where(gift => gift.id == id).ToList().ForEach(static gift => gift.purchased = true);
    }

    private void OnVenuePoolsSetup(int venueId) => ClearAtlas();

    /// <summary>
    /// Unblocks scene changes while the store is being opened, because the dialog is a scene and would wait for it.
    /// </summary>
    private void BeforeConnectionDialogShows(string requestPath, long responseCode, string debugMessage)
    {
        if (GlobalStoreState == StoreState.Opening && requestPath.Contains("game/store/global"))
            Scenes.ScenePreloadInProgress(false);
    }

    /// <summary>Clears the catalogue, because another player may log in.</summary>
    public override void ForgetPlayer()
    {
        (GlobalStoreState, m_PreviousMusicState) = (StoreState.Closed, null);
        (CurrentGlobalStoreResponse, m_DailyDealsEndDate) = (null, 0);
        m_NewPackages.Clear();
    }

    private void LoadAtlas(Action<bool> callback)
    {
        const string bundle = "bundle_store_global";
        if (m_GlobalStoreAtlas != null)
        {
            InvokeUtils.ProtectedInvoke(callback, true);
            return;
        }
        AssetPooler.Instance.PoolAsync(new AssetPooler.PoolRequest(
            bundle, AssetInBundle.kGlobalStoreAtlas, 1, (_, _) =>
            {
                m_GlobalStoreAtlas = AssetPooler.Instance.Atlases.Get(bundle, AssetInBundle.kGlobalStoreAtlas);
                callback(m_GlobalStoreAtlas != null);
            }));
    }

    /// <summary>Gives each store screen the tiles that it was opened for.</summary>
    private void OnStoreAwake(GameEvent awake)
    {
        var store = ((GlobalStoreAwakeEvent)awake).globalStore;
        if (store == null)
            return;
        var tiles = store.IsICStore() ? CurrentInsufficientCurrencyResponse?.Tiles
            : store.IsPOStore() ? m_PriorityTiles
            : CurrentGlobalStoreResponse?.Tiles;
        store.PopulateTiles(tiles ?? [], showHidden: false);
    }
}
