/*
 * Builds the row of stalls in steps. PopulateTiles resets the state and Frame runs the steps: each
 * chooses an entry, adds it to the last stall or loads a new one, and ends in SetupNextPackage,
 * which moves the indices on and asks for the next step through m_IsStepDue. Loading and filling
 * report by callback, so a row can take several frames. When nothing is left, the row is centred,
 * signs are shared and the store counts as open.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lays out packages one after another.</summary>
public abstract partial class AGlobalStore
{
    private protected const string Templates = "bundle_store_global_binding";

    private GlobalStoreTile[] m_Tiles = [];

    // Index of the package being laid out.
    private int m_TileIndex;
    /// <summary>
    /// Counts within the current tile and returns to 0 with the next one.
    /// </summary>
    private int m_PackageIndex;

    /// <summary>Position of the next stall.</summary>
    private protected float m_SlotOffset;

    /// <summary>Width of the view when the row was last laid out; 0 before.</summary>
    private float m_ViewWidth;

    /// <summary>Offset that centres a short row.</summary>
    private float m_RowShift;

    /// <summary>
    /// Cleared before each step and set again by SetupNextPackage, so a step that waits for a
    /// callback is not started twice.
    /// </summary>
    private bool m_IsStepDue;

    /// <summary>Set until the last stall is there.</summary>
    private bool m_IsFilling;
    /// <summary>
    /// Set by IsShown when it skips a hidden package, and cleared when the "more" stall is chosen,
    /// so that this stall appears once.
    /// </summary>
    private bool m_HasHidden;

    /// <summary>Set when the player has asked for the hidden packages too.</summary>
    private bool m_ShowHidden;

    private bool m_DynamicBundleAssetrequirementsDownloaded;

    /// <summary>
    /// Null once the tiles are used up, which is when the free offer and "more" get their turn.
    /// </summary>
    private GlobalStoreTile? CurrentTile => m_Tiles.ElementAtOrDefault(m_TileIndex);

    /// <summary>False while the scene and pictures for opening chests are not loaded.</summary>
    private static bool CanOpenChests
    {
        get
        {
            var bundles = DLCController.Instance.BundleQueue;
            return bundles.AllDependenciesDownloaded("bundle_store_global_mystery_box")
                && bundles.AllDependenciesDownloaded(ScenePaths.kMysteryBoxModal.bundle);
        }
    }

    /// <summary>The noticeboard pays coins, so it does not help players who lack something else.</summary>
    private bool IsFreeOfferDue =>
        CurrentTile is null && IsICStore() && m_CanShowAdTile && !m_HasShownOfferwall
        && Manager.IsMissing(StaticConfig.CurrencyType.kCoins);

    private bool IsMoreDue => CurrentTile is null && m_HasHidden && !m_ShowHidden;

    /// <summary>Restarts the layout with these tiles.</summary>
    /// <param name="showHidden">Includes the packages hidden behind "more".</param>
    public void PopulateTiles(IReadOnlyList<GlobalStoreTile> tiles, bool showHidden)
    {
        m_ShowHidden = showHidden;
        SetSlotsMargin();
        CurrencyHud.SetCloseButtonAction(OnCloseButton);
        m_ScrollAreaContents.SceneObject.DetachAndDestroyChildren();
        m_Slots.Clear();
        m_StoreContentForMetrics.Clear();
        Manager.m_NewPackages.Clear();
        m_Tiles = [.. tiles.Select(TutorialManager.Instance.GlobalStoreTilesSession.Replace)];
        (m_TileIndex, m_PackageIndex, m_HasHidden, m_IsStepDue) = (0, 0, false, true);
        (m_ViewWidth, m_RowShift, m_IsFilling) = (0, 0, true);
        AllowClicks();
    }

    protected override void Frame()
    {
        StopUnderClick();
        // The width is compared only after CentreShortRow has stored one. It stays 0 while the row
        // fills and in the large shop, so neither is moved here.
        if (m_IsStepDue)
            LayOutPackages();
        else if (m_ViewWidth > 0 && m_ViewWidth != m_ShopScrollRect!.Transform.Size.X)
            CentreShortRow();
    }

    /// <summary>Returns the package's own prefab, or the one for its type of offer.</summary>
    /// <returns>Null for an offer that cannot be shown.</returns>
    private AssetPath? GetSlotPrefabForPackage(StorePackage? package, string offerType)
    {
        if (IsPOStore() && package is { isPriorityOffer: true } && package.GetPrefab("priority") is { } priority)
            return priority.Path;
        // The last match wins: if an asset tagged "default" is followed by one tagged with the
        // offer type, the second is used.
        var own = package is null ? null : Array.FindLast(package.assets, asset =>
            asset.assetTypeTagsList.Contains("SlotPrefab")
            && asset.assetTypeTagsList.Any(tag => tag == "default" || tag == offerType));
        if (own is not null)
            return own.Path;
        var name = offerType switch
        {
            "hero" => "HeroSlotNoItems",
            GlobalStoreManager.Bundles => IsICStore() ? "BundleSlotIC" : "BundleSlotNEW",
            "specialBundle" => "SpecialBundleSlot",
            GlobalStoreManager.DailyDeals => "DailyDealSlot",
            "gacha" => IsICStore() ? "GachaSlotIC" : "GachaSlot",
            GlobalStoreManager.Bank => IsICStore() ? "BankSlotIC" : "BankSlot",
            "discovery" => "DiscoverySlot",
            "collection" => "CollectionSlot",
            "heroAmazonMoments" => "HeroSlotSpecialAmazonMoments",
            "adReward" => "AdReward",
            _ => null,
        };
        return name is null ? null : new AssetPath(Templates, name);
    }

    /// <summary>Continues until something has to be loaded first, so that the quay is not empty for long.</summary>
    private void LayOutPackages()
    {
        // A step that completes at once sets the flag again before it returns, and the loop goes
        // on in the same frame. Otherwise the loop ends, and the callback sets the flag for a
        // later Frame.
        while (m_IsStepDue)
        {
            m_IsStepDue = false;
            LayOutPackage();
        }
    }

    private void LayOutPackage()
    {
        if (ChooseEntry() is not { } entry)
        {
            SetupNextPackage();
            return;
        }
        CountForMetrics(entry);
        var last = m_Slots.LastOrDefault();
        // Neighbouring offers of one type share a stall while it has room, and then no template is
        // loaded.
        if (last != null && last.OfferType == entry.OfferType && last.CanAddOffer())
        {
            last.AddOffer(entry.Package, entry.TileName, success => DonePopulatingTile(last, success));
            return;
        }
        // No more offers will join the previous stall, so it can be introduced now.
        // SetupNextPackage does this for the last one.
        if (last != null)
            last.ShowIntro();
        DLCController.Instance.AssetLoader.LoadImmediatelyOrAsync<SceneObject>(
            entry.Template, (_, made) => PopulateTile(made, entry), instantiateIfPrefab: true);
    }

    /// <summary>Returns null when the package is skipped.</summary>
    private Entry? ChooseEntry()
    {
        if (CurrentTile is { } tile)
        {
            // A tile without packages still gets one step, with null here. Only the two names
            // below make a stall of it.
            var package = tile.packages.ElementAtOrDefault(m_PackageIndex);
            return (package is null ? tile.name is "heroAmazonMoments" or "adReward" : IsShown(tile, package))
                && GetSlotPrefabForPackage(package, tile.name) is { } template
                ? new Entry(package, tile.name, tile.name, template)
                : null;
        }
        // Both extra entries have the type Bank, so they can join a preceding bank stall that has
        // room.
        var bank = new AssetPath(Templates, IsICStore() ? "BankSlotIC" : "BankSlot");
        if (IsFreeOfferDue)
        {
            // Set at once, because SetupNextPackage would otherwise find the free offer due again
            // after each step.
            m_HasShownOfferwall = true;
            return new Entry(null, BankSlot.FreeOffer, GlobalStoreManager.Bank, bank);
        }
        if (!IsMoreDue)
            return null;
        m_HasHidden = false;
        return new Entry(null, "", GlobalStoreManager.Bank, bank);
    }

    private bool IsShown(GlobalStoreTile tile, StorePackage package)
    {
        if (package.doNotShow
            || (package.isDynamicBundle && !m_DynamicBundleAssetrequirementsDownloaded)
            || (!package.purchased && PlayerDataUtils.AreAnyNonConsumablesAlreadyOwned(package.reward)))
            return false;
        // Comes after the checks above, so that a package they rule out does not bring up the
        // "more" stall.
        if (package.hide && !m_ShowHidden)
        {
            m_HasHidden = true;
            return false;
        }
        return tile.name switch
        {
            "hero" => false,
            GlobalStoreManager.DailyDeals =>
                FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.DailyDeals),
            "gacha" => CanOpenChests,
            _ => true,
        };
    }

    private void PopulateTile(SceneObject? made, Entry entry)
    {
        // The store may have closed meanwhile, and the next one may be open.
        if (this == null)
        {
            // The instance was made for a store that is gone, so nobody else would remove it.
            if (made != null)
                made.Destroy();
            return;
        }
        var slot = made == null ? null : made.GetComponent<GlobalStoreSlot>();
        if (slot == null)
        {
            if (made != null)
                made.Destroy();
            // A template that fails is passed over; without this call the row would never be
            // completed.
            SetupNextPackage();
            return;
        }
        // Empty space at the left of the picture is pulled back, so that its visible edge lies at
        // the offset.
        Place(slot, m_SlotOffset - slot.WhiteSpaceLeft);
        // Must come before AddOffer, because DonePopulatingTile ignores stalls that are not in the
        // list.
        m_Slots.Add(slot);
        CountAsNew(slot, entry.Package);
        var hero = slot as HeroSlot;
        if (hero != null)
            hero.AmazonIncentivesHeroData = CurrentTile as AmazonIncentivesHero;
        slot.AddOffer(entry.Package, entry.TileName, success => DonePopulatingTile(slot, success));
    }

    private static void CountAsNew(GlobalStoreSlot slot, StorePackage? package)
    {
        if (package is not null && slot.HasNewBanner() && !LocalSaveManager.Instance.IsStorePackageViewed(package.id))
            Manager.m_NewPackages.Add(package.id);
    }

    private void Place(GlobalStoreSlot slot, float x)
    {
        slot.SceneObject.SetParent(m_ScrollAreaContents.SceneObject, keepWorld: false);
        (slot.Transform.LocalPosition, slot.Transform.LocalScale) = (new Vector3(x, 0, 0), Vector3.One);
    }

    private void DonePopulatingTile(GlobalStoreSlot slot, bool success)
    {
        // A late callback may belong to a closed store or to a row that PopulateTiles has cleared.
        // Going on would advance the indices of the new row.
        if (this == null || !m_Slots.Contains(slot))
            return;
        if (success)
        {
            // A width of 0 marks a stall whose first offer has just arrived, so spacing is added
            // once. With offset 100, spacing 10, white space 4 and width 200, the offset becomes
            // 306. If a second offer widens the stall to 350, it becomes 306 - 200 + 350 = 456.
            if (slot.Width == 0)
                m_SlotOffset += m_SlotSpacing - slot.WhiteSpaceRight;
            m_SlotOffset -= slot.Width;
            Measure(slot);
            m_SlotOffset += slot.Width;
            m_ScrollAreaContents.SetSize(Axis.Horizontal, m_SlotOffset);
            StartAutoScroll(slot);
        }
        else if (slot.Width == 0)
        {
            // Only a stall that has no offer yet is removed; one with earlier offers stays when a
            // further offer fails.
            m_Slots.Remove(slot);
            slot.SceneObject.Destroy();
        }
        SetupNextPackage();
    }

    private static void Measure(GlobalStoreSlot slot)
    {
        slot.Width = WidthOf(slot.m_SizeOfSlotImage);

        static float WidthOf(Image image) => image.Transform.Size.X * image.Transform.LocalScale.X;
    }

    private void SetupNextPackage()
    {
        // A store told to close while the row is being filled finishes closing here, between two
        // steps.
        if (GetStoreState() == GlobalStoreManager.StoreState.Closing)
        {
            DoneClosingStore();
            return;
        }
        // A tile with three packages takes indices 0, 1 and 2 before the next tile starts at 0.
        // Steps for the extra stalls leave both indices alone.
        if (CurrentTile is { } tile && ++m_PackageIndex >= tile.packages.Length)
            (m_TileIndex, m_PackageIndex) = (m_TileIndex + 1, 0);
        m_IsStepDue = CurrentTile is not null || IsFreeOfferDue || IsMoreDue;
        if (m_IsStepDue)
            return;
        CentreShortRow();
        ShareSigns();
        if (m_Slots is [.., var last])
            last.ShowIntro();
        MarkAsSeen();
        m_IsFilling = false;
        AllowClicks();
        DoneOpeningStore();
        // Replacements requested while the store was opening have waited in the queue until now.
        ProcessReplaceSlotQueue();
        AudioManager.Instance.PlaySound("event:/sfx/store/global_store_popup");
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.GlobalStoreLoaded);
        ReportOpening();
    }

    /// <summary>
    /// Centres a row that is narrower than the screen. That of the large shop stays where it is, because players aim at
    /// the first stalls while the last ones appear.
    /// </summary>
    private void CentreShortRow()
    {
        if (m_ShopScrollRect == null || !(IsICStore() || IsPOStore()))
            return;
        m_ViewWidth = m_ShopScrollRect.Transform.Size.X;
        // A view of 1000, an offset of 700 and a margin of 100 leave 200, so the row moves by 100.
        // A row that fills the view gets 0.
        var shift = Math.Max(m_ViewWidth - m_SlotOffset - m_LeftMargin, 0) / 2;
        // Stalls already carry the previous shift, so only the difference is added: from 100 to
        // 150 they move by 50.
        foreach (var slot in m_Slots)
            slot.Transform.LocalPosition += new Vector3(shift - m_RowShift, 0, 0);
        m_RowShift = shift;
    }

    /// <summary>
    /// Stretches one shared sign over neighbouring bank stalls. The last stall has it, because it is drawn in front.
    /// </summary>
    private void ShareSigns()
    {
        // Index of the first stall in the current run of neighbours with a sign.
        var first = 0;
        for (var i = 0; i < m_Slots.Count; i++)
        {
            if (SignOf(i) == null)
            {
                first = i + 1;
                continue;
            }
            SignOf(i)!.IsActive = SignOf(i + 1) == null;
            // Zero or negative. For a run at 0, 300 and 600 the last stall gets -600: its sign
            // moves left by 300 and its plate grows by 600, which covers the run. These changes
            // add up, so this must run only once per row.
            var way = m_Slots[first].Transform.LocalPosition.X - m_Slots[i].Transform.LocalPosition.X;
            SignOf(i)!.Transform.LocalPosition += new Vector3(way / 2, 0, 0);
            var plate = (CanvasTransform)SignOf(i)!.FindChild("Plate")!.Transform;
            plate.SetSize(Axis.Horizontal, plate.Size.X - way);
        }

        SceneObject? SignOf(int index)
        {
            // An index past the end gives null, which ends the last run.
            var stall = m_Slots.ElementAtOrDefault(index) as BankSlot;
            return stall == null ? null : stall.m_Sign;
        }
    }

    /// <param name="Package">Null for a tile without a package.</param>
    private readonly record struct Entry(StorePackage? Package, string TileName, string OfferType, AssetPath Template);
}
