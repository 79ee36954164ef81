/*
 * Fills two rows of the HUD with fixed buttons, store offers and deep links, and decides on each
 * frame which of them are shown. Created builds the fixed buttons once. The offers' buttons are
 * brought in line with the store then, and again when store or helper data arrives or the HUD's
 * scene becomes active. Between these refreshes, Frame changes only visibility, by server time, by
 * each button's condition and by whether the dock is open.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Buttons on the right of the town's HUD, for offers and rewards. Most of them are in the row that appears with the
/// rest of the buttons: see <see cref="HudDock"/>.
/// </summary>
public sealed class RightHudContentMgr : Component
{
    [Authored] internal HudItemContainer m_HudItemContainer = null!;

    /// <summary>Row for those that are not always shown.</summary>
    [Authored] internal HudItemContainer m_Rest = null!;

    [Authored] internal PlacementHudItemDef m_HudItemDef_PackNSave;
    [Authored] internal PlacementHudItemDef m_HudItemDef_InviteeButton;
    [Authored] internal PlacementHudItemDef m_HudItemDef_InviterButton;

    /// <summary>Definition used for each offer's button.</summary>
    [Authored] internal PlacementHudItemDef m_HudItemDef_StorePackageButton = new();

    [Authored] internal PlacementHudItemDef m_HudItemDef_DailyDripButton;
    [Authored] internal PlacementHudItemDef m_HudItemDef_BriskoDelightButton;
    [Authored] internal PlacementHudItemDef m_HudItemDef_MinigameButton;
    [Authored] internal SceneObject m_DeepLinkButtonDefaultPrefab;

    /// <summary>
    /// Each condition takes the server time in milliseconds. For buttons in m_Rest it also includes
    /// the state of the dock.
    /// </summary>
    private readonly List<(PlacementHudItem Item, Func<long, bool> ShouldShow)> m_HudItems = [];
    private readonly List<Offer> m_StorePackageButtons = [];
    private HudDeepLinkIconMgr? m_DeepLinkIconMgr;

    private static IReadOnlyDictionary<int, Placement>? Placements =>
        StaticConfigController.Instance.Config?.contentPlacements;

    private static long NowMS => ServerTimeController.Instance.GetServerTimeMS();

    /// <summary>Collects store offers that have a HUD icon, including those that open automatically.</summary>
    public static void GetDisplayableStorePackages(List<StorePackage> displayable, long nowMS)
    {
        // Without tiles nothing is added, not even packages from the other two sources. The
        // caller's list is added to, not cleared.
        if (GlobalStoreManager.Instance.CurrentGlobalStoreResponse is not { Tiles.Length: > 0 } catalogue)
            return;
        var all = catalogue.Tiles.SelectMany(static tile => tile.packages).ToList();
        foreach (var package in MapQGenerator_IAPModal.StorePackages
            .Concat(SuperHelperChefManager.Instance.StorePackagesForHud))
        {
            // Removing first keeps a package that is also in the catalogue from being listed
            // twice, and moves it to the end. Remove does nothing if the package is not there.
            all.Remove(package);
            all.Add(package);
        }
        // Only the first content is tested for a daily drip, so one in second place does not
        // exclude the offer. An offer is also left out if the player already owns a non-consumable
        // in it.
        displayable.AddRange(all.Where(package =>
            !package.IsExpired(nowMS)
            && package.GetIcon("hud") is not null
            && package.reward is not { contents: [{ type: AwardableItemType.DailyDrip }, ..] }
            && !PlayerDataUtils.AreAnyNonConsumablesAlreadyOwned(package.reward)));
    }

    protected override void Created()
    {
        CreateHudItems();
        UpdateHudItems();
    }

    protected override void Started()
    {
        // No callback is passed, as the observed store event leads to the refresh.
        if (GlobalStoreManager.Instance.CurrentGlobalStoreResponse is null)
            GlobalStoreManager.Instance.LoadGlobalStore(canFailSilently: true, null, forceRefresh: false);
    }

    protected override void Enabled()
    {
        UpdateHudItems();
        GameEventManager.AddObserver<GlobalStoreResponseReceivedEvent>(OnGlobalStoreResponseReceived);
        GameEventManager.AddObserver<SuperHelperChefDataUpdatedEvent>(OnGlobalStoreResponseReceived);
        Runtime.Scenes.ActiveSceneChanged += OnSceneChanged;
    }

    protected override void Frame() => UpdateHudItems();

    protected override void Disabled()
    {
        GameEventManager.RemoveObserver<GlobalStoreResponseReceivedEvent>(OnGlobalStoreResponseReceived);
        GameEventManager.RemoveObserver<SuperHelperChefDataUpdatedEvent>(OnGlobalStoreResponseReceived);
        // Pairs with Enabled. Without it, each new Enabled would add a further handler, and one
        // scene change would refresh several times.
        Runtime.Scenes.ActiveSceneChanged -= OnSceneChanged;
    }

    private void CreateHudItems()
    {
        AddWithDock(m_HudItemDef_PackNSave, static _ => RightHud_PackNSaveButton.ShouldShow());
        Add(m_HudItemDef_InviteeButton, static _ => RightHud_InviteeButton.ShouldShow());
        AddWithDock(m_HudItemDef_InviterButton, static _ => RightHud_InviterButton.ShouldShow());
        AddWithDock(m_HudItemDef_DailyDripButton, RightHud_DailyDripButton.ShouldShow);
        Add(m_HudItemDef_BriskoDelightButton, static _ => RightHud_BriskoDelightButton.ShouldShow());
        AddWithDock(m_HudItemDef_MinigameButton, static _ => RightHud_MinigameButton.ShouldShow());
        // Covers offers that are already known; those from a later store response come through the
        // observers.
        RefreshStorePackageHudItems(NowMS);
        m_DeepLinkIconMgr = new HudDeepLinkIconMgr(
            m_Rest, m_DeepLinkButtonDefaultPrefab,
            StaticConfigController.Instance.Config?.hudDeepLinkIcons,
            static icon => icon.hudType == HudType.MapRightHud, Placements, HudItemFixedAlignment.Min);

        // The dock is read inside the condition, at each update, so the row follows it without new
        // buttons.
        void AddWithDock(PlacementHudItemDef def, Func<long, bool> shouldShow) =>
            AddTo(m_Rest, def, nowMS => HudDock.IsOpen && shouldShow(nowMS));

        void Add(PlacementHudItemDef def, Func<long, bool> shouldShow) => AddTo(m_HudItemContainer, def, shouldShow);

        void AddTo(HudItemContainer container, PlacementHudItemDef def, Func<long, bool> shouldShow) =>
            m_HudItems.Add((new PlacementHudItem(def, container, Placements), shouldShow));
    }

    private void UpdateHudItems()
    {
        var (nowMS, now) = (NowMS, ServerTimeController.Instance.GetServerDateTime());
        foreach (var (item, shouldShow) in m_HudItems)
            item.UpdateVisibility(shouldShow(nowMS), now);
        UpdateStorePackageHudItemVisibility(nowMS);
        // The number is a limit on icons: none while the dock is closed, practically no limit
        // while it is open.
        m_DeepLinkIconMgr?.UpdateIconVisbility(now, HudDock.IsOpen ? int.MaxValue : 0);
    }

    private void RefreshStorePackageHudItems(long nowMS)
    {
        var displayable = new List<StorePackage>();
        GetDisplayableStorePackages(displayable, nowMS);
        // Has to come before the creation, which looks for buttons by id alone. An offer with the
        // same id but a new end date first loses its old button and then counts as missing. The
        // other way round, the old button would block a new one and then be removed, leaving none.
        RemoveStaleStorePackageHudItems(displayable);
        CreateMissingStorePackageHudItems(displayable);
        UpdateStorePackageHudItemVisibility(nowMS);
    }

    /// <summary>Removes buttons of expired offers. An offer that returns with new dates gets a new button.</summary>
    private void RemoveStaleStorePackageHudItems(List<StorePackage> current) =>
        m_StorePackageButtons.RemoveAll(button =>
        {
            // An offer is also stale once it is no longer displayable, such as when the player has
            // come to own its content.
            var isStale = !current.Exists(one => one.id == button.Package.id
                && (one.startDate, one.endDate) == (button.Package.startDate, button.Package.endDate));
            // Dropping the list entry alone would leave the item in the HUD with nothing to update
            // it.
            if (isStale)
                button.Item.EnsureItemRemovedFromHud();
            return isStale;
        });

    /// <summary>Creates the missing buttons, using an offer's own placement if it has one.</summary>
    private void CreateMissingStorePackageHudItems(List<StorePackage> current)
    {
        // The filter is evaluated as the loop advances, so a second package with the same id finds
        // the button just added and is skipped.
        foreach (var package in current.Where(one => !m_StorePackageButtons.Exists(button => button.Package.id == one.id)))
        {
            // A copy, because the name may be changed below while the authored definition serves
            // the other offers, too.
            var def = m_HudItemDef_StorePackageButton.Copy();
            var own = $"hud_store_package_{package.id}";
            // An offer with id 42 gets the placement hud_store_package_42 if the config has one,
            // and otherwise keeps the authored name.
            if (PlacementUtils.FindWithName(Placements?.Values, own) is not null)
                def.PlacementName = own;
            // The button's view is filled through this callback, which is handed over at each
            // visibility update. A view of another type becomes null in the cast and is left
            // alone.
            m_StorePackageButtons.Add(new Offer(package, new PlacementHudItem(def, m_Rest, Placements), view =>
            {
                var button = view as RightHud_StorePackageButton;
                if (button != null)
                    button.SetStorePackage(package);
            }));
        }
    }

    /// <summary>Offers have a button on their last day. Earlier, they are in the shop.</summary>
    private void UpdateStorePackageHudItemVisibility(long nowMS)
    {
        var now = ServerTimeController.Instance.GetServerDateTime();
        foreach (var offer in m_StorePackageButtons)
        {
            // The factor turns seconds into milliseconds, the unit of endDate and nowMS. An offer
            // past its end meets this condition too, as its difference is negative, so IsActive is
            // needed below.
            var isLastDay = offer.Package.endDate - nowMS <= MapHudItemView.LastHours * 1000L;
            offer.Item.UpdateVisibility(HudDock.IsOpen && isLastDay && offer.Package.IsActive(nowMS), now, offer.Populate);
        }
    }

    /// <summary>
    /// Serves both events. Their content is not read, since the refresh takes its data from the
    /// managers.
    /// </summary>
    private void OnGlobalStoreResponseReceived(GameEvent e) => RefreshStorePackageHudItems(NowMS);

    private void OnSceneChanged(Scene? oldScene, Scene newScene)
    {
        if (newScene != SceneObject.Scene)
            return;
        // Runs before the refresh, which reads the modal's StorePackages through
        // GetDisplayableStorePackages. The lists are not cleared, so packages found earlier stay.
        if (GlobalStoreManager.Instance.CurrentGlobalStoreResponse is { } catalogue)
            MapQGenerator_IAPModal.FindIapModalPackagesFromStoreTiles(catalogue.Tiles, clearLists: false);
        RefreshStorePackageHudItems(NowMS);
    }

    /// <summary>
    /// Holds the package that the button was made for, whose id and dates are compared with the
    /// store's current ones, and the action that fills its view.
    /// </summary>
    private sealed record Offer(StorePackage Package, PlacementHudItem Item, Action<HudItemView> Populate);
}
