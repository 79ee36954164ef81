/*
 * Chooses what the three recommendation cards offer, shows and arranges them, and sets the host's
 * line to match. PopulateRecommendedCells runs the whole path: tutorial items, eligible upgrades
 * and fallback packages fill the open slots, then a fresh shelf is reordered, changed slots are
 * shown and the cells are laid out. A slot's index links m_RecommendedUpgrades,
 * m_RecommendedCells, the server's usage lists and the fallback unlocks, so their orders must
 * agree. The array of upgrades is also handed to LastShelf, from which KeepPlaces restores earlier
 * positions.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>
/// Each of the three slots has a purpose: more coins, more speed, more hearts. Sources in order of priority: a
/// tutorial, the server's design, the server's statistics of recent levels, a package.
/// </remarks>
public sealed partial class VenueStoreUpgradesView
{
    private const int NumSlots = 3;

    private const int ManyCoins = 1500;

    /// <summary>Key that says whether the host has ever named the catalogue. Once is enough.</summary>
    private const string CatalogNamed = "storeNamedCatalog";

    private static readonly FeatureUnlockType[] s_FallbackUnlocks =
    [
        FeatureUnlockType.VenueStoreCoinFallback, FeatureUnlockType.VenueStoreSpeedFallback,
        FeatureUnlockType.VenueStoreHeartsFallback,
    ];

    [Authored] internal SceneObject recommendedUpgradeCellPrefab;
    [Authored] internal SceneObject recommendedUpgradesRootAnchor;
    [Authored] internal float kRecommendedCellWidth = 200;

    private readonly List<VenueStoreRecommendedCell> m_RecommendedCells = [];
    /// <summary>
    /// Null marks an open slot. FillSlots fills open ones and leaves the others alone.
    /// </summary>
    private VenueStoreRecommendedItem?[] m_RecommendedUpgrades = new VenueStoreRecommendedItem?[NumSlots];
    private int m_RecommendedCellsPositioned = NumSlots;

    /// <summary>Whether the host sends the player to the list, where only guests are left.</summary>
    private bool m_SendsToGuests;

    /// <summary>Whether the host has first named the catalogue since this screen was opened.</summary>
    private bool m_NamesCatalog;

    private static bool HasCoinsToSpare =>
        Player.GetCurrencyBalance((int)StaticConfig.CurrencyType.kCoins) >= ManyCoins;

    private static bool HasLookForCoins =>
        StaticConfigController.Instance.Config?.mapCategories.Values.Any(
            static category => category.IsAnyMapItemForSale(StaticConfig.CurrencyType.kCoins)) == true;

    private IEnumerable<VenueStoreRecommendedCell> ShownRecommendedCells =>
        m_RecommendedCells.Where(static cell => cell.SceneObject.IsActive);

    /// <summary>Whether a waiting gift would seem to be wasted.</summary>
    private static bool BringsEnergyToFullBar(VenueStoreManager store) =>
        EnergyReading.Take(EnergyType.Standard) is { IsFull: true }
        && store.MilestonesToCollect.Any(static milestone =>
            milestone.reward?.contents.Any(static item => item.type == AwardableItemType.Energy) == true);

    /// <summary>Omits the hearts slot at first for levels that require coins and end with their guests.</summary>
    private static int GetSlotCount()
    {
        var config = StaticConfigController.Instance;
        // Two slots remain only for a finite level that ends with its customers and has coins as
        // its first goal, until the configured level is unlocked. If no such level is configured,
        // two remain. An unknown level, or another first goal, gives three.
        if (config.GetLevelById(VenueStoreManager.Instance.TargetLevelInfo) is not { } level
            || VenueStoreManager.Instance.TargetLevelInfo!.type == Level.LevelType.infinite
            || level is not
            {
                endConditionType: Level.EndConditionType.customers,
                winConditions: [{ type: Level.WinConditionType.Coins }, ..],
            })
            return NumSlots;
        return config.GetConstants()?.upgradeRecThirdSlotMinVcl is { IsDefined: true } from
            && LevelSelectionController.IsFiniteLevelUnlocked(from)
            ? NumSlots
            : NumSlots - 1;
    }

    /// <summary>
    /// A package is rejected only if all its rewards are plentiful: energy at a full bar is
    /// refused, energy with gold is offered. Empty contents count as all plentiful, while an item
    /// without a package passes.
    /// </summary>
    private static VenueStoreRecommendedItem? GetFallback(int slot) =>
        FeatureUnlockManager.Instance.GetIsFeatureUnlocked(s_FallbackUnlocks[slot])
        && VenueStoreManager.Instance.VenueStoreResponse?.FallbackRecommendations.ElementAtOrDefault(slot) is { } item
        && item.StorePackage?.reward?.contents.All(IsPlentiful) != true
            ? item
            : null;

    /// <summary>Returns whether the player has so much of it that nobody would buy more here.</summary>
    private static bool IsPlentiful(RewardItemForClient item) => item switch
    {
        { type: AwardableItemType.Energy } => EnergyReading.Take(EnergyType.Standard)?.IsFull == true,
        { type: AwardableItemType.Currency, refId: (int)StaticConfig.CurrencyType.kCoins } =>
            Selection is not { SelectedVenue: { } venue, SelectedChapter: { } chapter }
            || !VenueStoreOrder.IsAnythingTooExpensive(venue, chapter),
        _ => false,
    };

    private void PopulateRecommendedCells()
    {
        MakeRecommendedCells();
        var (store, count) = (VenueStoreManager.Instance.VenueStoreResponse, GetSlotCount());
        // Read before the tutorial fills slots, as only a shelf that starts out empty may be
        // reordered.
        var isNew = Array.TrueForAll(m_RecommendedUpgrades, static item => item is null);
        if (TutorialManager.Instance.InTutorialMode)
            TakeTutorialRecommendations();
        // Taken after the tutorial step, whose items Show has already put on their cards, so the
        // loop below does not show them twice.
        VenueStoreRecommendedItem?[] before = [.. m_RecommendedUpgrades];
        // Each pass covers all slots before the next begins, so design items go first. If two of
        // them take slots 0 and 1, slot 2 falls to the server's third usage list or to a package.
        FillSlots(count, _ => FindEligible(store?.DesignRecommendations));
        FillSlots(count, FindUpgrade);
        FillSlots(count, GetFallback);
        if (isNew && !TutorialManager.Instance.InTutorialMode)
        {
            // Reordering precedes Show, so each card is filled once and in its final place.
            PreferNewCard();
            KeepPlaces();
        }
        for (var slot = 0; slot < count; slot++)
        {
            if (m_RecommendedUpgrades[slot] is { } item && item != before[slot])
                Show(slot, item);
        }
        // Stores the array itself, not a copy, so later changes to a slot reach LastShelf as well.
        GameState.Of<LastShelf>().Items = m_RecommendedUpgrades;
        // Slots beyond the count are left out, so a third card opened by the tutorial stays
        // visible.
        for (var slot = 0; slot < Math.Min(count, m_RecommendedCells.Count); slot++)
        {
            if (m_RecommendedUpgrades[slot] is null)
                SceneNodeView.SetActive(m_RecommendedCells[slot], false);
        }
        LayOutRecommendedCells();
        PlanRewardedAd();
    }

    private void MakeRecommendedCells()
    {
        // Later calls find the cards already made. A new card stays inactive until Show has
        // something for it.
        while (m_RecommendedCells.Count < NumSlots)
        {
            var made = recommendedUpgradeCellPrefab.CopyUnder(recommendedUpgradesRootAnchor);
            made.Transform.LocalPosition = new Vector3(m_RecommendedCells.Count * kRecommendedCellWidth, 0, 0);
            made.IsActive = false;
            m_RecommendedCells.Add(made.GetComponent<VenueStoreRecommendedCell>()!);
        }
    }

    /// <summary>Fills closed slots too.</summary>
    private void TakeTutorialRecommendations()
    {
        // Show overwrites what the slot held and skips the checks of FindEligible, so the
        // tutorial's choice wins. FillSlots then leaves it alone.
        var session = TutorialManager.Instance.VenueStoreRecSession;
        if (session.HasCoinUpgradeRec)
            Show(0, new(session.CoinUpgradeRecId, VenueStoreRecommendedItem.ItemType.supply));
        if (session.HasSpeedUpgradeRec)
            Show(1, new(session.SpeedUpgradeRecId, VenueStoreRecommendedItem.ItemType.station));
        if (session.HasHeartUpgradeRec)
            Show(2, new(session.HeartUpgradeRecId, VenueStoreRecommendedItem.ItemType.characterHearts));
    }

    private void FillSlots(int count, Func<int, VenueStoreRecommendedItem?> find)
    {
        // Each find is stored before the next runs, which lets FindEligible see it and not offer
        // the same item twice.
        for (var slot = 0; slot < count; slot++)
            m_RecommendedUpgrades[slot] ??= find(slot);
    }

    /// <summary>Offers the stamp of a guest whose card is new instead of another guest's.</summary>
    private void PreferNewCard()
    {
        var slot = Array.FindIndex(
            m_RecommendedUpgrades, static item => item?.Type == VenueStoreRecommendedItem.ItemType.characterHearts);
        if (slot < 0 || GuestsWithNewCard.Contains(m_RecommendedUpgrades[slot]!.Id))
            return;
        // Takes the first such guest whose stamp can be bought and does not need a guest level
        // first; if there is none, the old item stays.
        m_RecommendedUpgrades[slot] = GuestsWithNewCard
            .Select(static id => new VenueStoreRecommendedItem(id, VenueStoreRecommendedItem.ItemType.characterHearts))
            .FirstOrDefault(static item => VenueStoreUtils.IsAvailableForPurchase(item)
                && !VenueStoreOrder.DoesStampNeedGuestLevel(
                    Selection.SelectedVenue!, StaticConfigController.Instance.GetCharacterById(item.Id)!))
            ?? m_RecommendedUpgrades[slot];
    }

    /// <summary>Puts what was on the shelf before where it was then.</summary>
    private void KeepPlaces()
    {
        // Swaps rather than inserts, so no item is lost. If the last shelf was A, B, C and the new
        // one is B, D, A, slot 0 swaps to A, D, B and slot 1 to A, B, D; C is gone. Open slots
        // take no part, so nothing moves into a slot that is closed.
        foreach (var (slot, last) in GameState.Of<LastShelf>().Items.Index())
        {
            var now = Array.FindIndex(m_RecommendedUpgrades, item => item is not null && IsSame(item, last));
            if (now >= 0 && m_RecommendedUpgrades[slot] is not null)
                (m_RecommendedUpgrades[slot], m_RecommendedUpgrades[now]) =
                    (m_RecommendedUpgrades[now], m_RecommendedUpgrades[slot]);
        }

        static bool IsSame(VenueStoreRecommendedItem item, VenueStoreRecommendedItem? last) =>
            (item.Type, item.Id, item.StorePackage?.id) == (last?.Type, last?.Id, last?.StorePackage?.id);
    }

    /// <summary>
    /// Only searches: the caller stores the result. Design items suit any slot, usage lists belong
    /// to one slot each, and a missing list gives null. OnPurchaseSuccess uses it just to ask
    /// whether anything is left.
    /// </summary>
    private VenueStoreRecommendedItem? FindUpgrade(int slot)
    {
        var store = VenueStoreManager.Instance.VenueStoreResponse;
        return FindEligible(store?.DesignRecommendations)
            ?? FindEligible(store?.UsageRecommendations.ElementAtOrDefault(slot));
    }

    /// <summary>
    /// Takes the first eligible item in the given order. An item standing in any slot is excluded,
    /// including the slot to be replaced, so clear that slot if its own item may return.
    /// </summary>
    private VenueStoreRecommendedItem? FindEligible(IEnumerable<VenueStoreRecommendedItem>? items) =>
        items?.FirstOrDefault(item =>
            !VenueStoreUtils.IsRecommendationAlreadyOwned(item)
            && !m_RecommendedUpgrades.Any(shown => shown?.Type == item.Type && shown.Id == item.Id)
            && VenueStoreUtils.IsAvailableForPurchase(item));

    private void Show(int slot, VenueStoreRecommendedItem item)
    {
        m_RecommendedUpgrades[slot] = item;
        var cell = m_RecommendedCells.ElementAtOrDefault(slot);
        if (cell == null)
            return;
        var config = StaticConfigController.Instance;
        // An id the config does not know matches no branch, and the card keeps its contents and
        // visibility.
        if (item.Type == VenueStoreRecommendedItem.ItemType.supply && config.GetSupplyById(item.Id) is { } supply)
        {
            var level = Player.GetSupplyLevel(item.Id);
            var (current, next) = (supply.GetLevel(level), supply.GetLevel(level + 1));
            SceneNodeView.SetActive(cell, true);
            // Skips refilling a card that already shows this supply at these levels; a purchase
            // changes the levels and so passes the test.
            if ((cell.Supply, cell.CurrentSupplyLevel, cell.NextSupplyLevel) != (supply, current, next))
                cell.PopulateForSupply(supply, current, next);
        }
        else if (item.Type == VenueStoreRecommendedItem.ItemType.station
            && config.GetStationById(item.Id) is { } station)
        {
            var (current, next) = (
                Player.GetCurrentStationLevelByStationId(item.Id), Player.GetNextStationLevelByStationId(item.Id));
            SceneNodeView.SetActive(cell, true);
            if ((cell.Station, cell.CurrentStationLevel, cell.NextStationLevel) != (station, current, next))
                cell.PopulateForStation(
                    station, Player.GetPreviousStationLevelByStationId(item.Id), current, next);
        }
        else if (item.Type == VenueStoreRecommendedItem.ItemType.characterHearts
            && config.GetCharacterById(item.Id) is { } character)
        {
            var (current, target) = VenueStoreUtils.GetLoyalty(item.Id);
            SceneNodeView.SetActive(cell, true);
            cell.PopulateForCharacterUpgrade(character, current, target);
        }
        else if (item.Type == VenueStoreRecommendedItem.ItemType.storePackage)
        {
            SceneNodeView.SetActive(cell, true);
            cell.PopulateForFallback(item.StorePackage);
        }
    }

    /// <summary>Centres the visible cells. More coins come last when the next shift does not count them.</summary>
    private void LayOutRecommendedCells()
    {
        // False sorts before true and OrderBy is stable, so coin cards move to the end and the
        // others keep slot order. Only positions change, not slots. Without a known goal the order
        // stays.
        var countsCoins = VenueStoreUtils.FindGoal() is not (Level.WinConditionType.Hearts or Level.WinConditionType.Customers);
        var shown = ShownRecommendedCells
            .OrderBy(cell => !countsCoins && cell.CellUpgradeType == AVenueStoreUpgradeCell.UpgradeType.kCoin)
            .ToArray();
        CoverShelf(shown.Length == 0);
        CommentOnPackages();
        if (shown.Length == 0)
            return;
        m_RecommendedCellsPositioned = shown.Length;
        for (var i = 0; i < shown.Length; i++)
        {
            var place = shown[i].Transform;
            // Half a card's width per missing card centres the row. At width 200, two cards stand
            // at 100 * (3 - 2) = 100 and 300, and a single one at 200.
            place.LocalPosition = place.LocalPosition with
            {
                X = kRecommendedCellWidth / 2 * (NumSlots - m_RecommendedCellsPositioned) + i * kRecommendedCellWidth,
            };
        }
    }

    private void CoverShelf(bool covers)
    {
        // Leaves when the shelf is already in the wanted state; otherwise repeated calls would add
        // the height again and again.
        if (m_Shelf.IsActive != covers)
            return;
        m_Shelf.IsActive = !covers;
        // With a shelf height of 240 the list grows by 240 and moves up by 120, which keeps its
        // lower edge in place if the pivot is centred.
        var rise = covers ? m_ShelfHeight : -m_ShelfHeight;
        m_ListPanel.SetSize(Axis.Vertical, m_ListPanel.Size.Y + rise);
        m_ListPanel.AnchoredPosition += new Vector2(0, rise / 2);
    }

    /// <summary>
    /// Without an upgrade to recommend, the host points at a reward, at the list, at other things to buy, at upgrades to
    /// come, or enjoys the view.
    /// </summary>
    private void CommentOnPackages()
    {
        // Reset first, because the branch for cards still for sale returns early.
        m_SendsToGuests = false;
        if (ShownRecommendedCells.Any(static cell => cell.IsUpgradeForSale))
        {
            CommentOnGoal();
            return;
        }
        var store = VenueStoreManager.Instance;
        var hasMoreInList = Selection is { SelectedVenue: { } place, SelectedChapter: { } menu }
            && (VenueStoreOrder.GetNamesOfUpgradesToBuy(place, menu).Any() || VenueStoreOrder.CanRaiseGuest(place));
        // Something remains in the list, yet no upgrade to buy is counted, so raising guests is
        // what is left. hasMoreInList also proves that venue and chapter are not null.
        m_SendsToGuests = hasMoreInList
            && VenueStoreOrder.CountUpgradesToBuy(Selection.SelectedVenue!, Selection.SelectedChapter!) == 0;
        // The saved value ends this line for later views; m_NamesCatalog keeps it for this one,
        // since the method runs again after purchases and rebuilds.
        var namesCatalog = store.NumMilestoneRewardToCollect == 0 && !hasMoreInList && HasCoinsToSpare
            && FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.MapCatalog) && HasLookForCoins
            && (m_NamesCatalog || LocalSaveManager.Instance.GetIntValue(CatalogNamed, 0) == 0);
        if (namesCatalog)
        {
            m_NamesCatalog = true;
            LocalSaveManager.Instance.SetIntValue(CatalogNamed, 1);
        }
        store.HeroSlotNoOfferLocalizedMessage = store.NumMilestoneRewardToCollect > 0
            ? Texts.GetString(BringsEnergyToFullBar(store)
                ? "VenueStore:HeroSlot:EnergyWaiting" : "VenueStore:HeroSlot:RewardWaiting")
            : hasMoreInList
            ? Texts.GetString(m_SendsToGuests ? "VenueStore:HeroSlot:GuestsInList" : "VenueStore:HeroSlot:MoreInList")
            : namesCatalog
            ? Texts.GetString(HudDock.GetLocIdForDockState("VenueStore:HeroSlot:CoinsToSpare"))
            : Selection is { SelectedVenue: { } venue, SelectedChapter: { } chapter }
                && VenueStoreOrder.FindNextToCome(venue, chapter) is { } next
            ? Texts.GetString(
                next.Cost is null ? "VenueStore:HeroSlot:NewToCome" : "VenueStore:HeroSlot:UpgradesToCome",
                [
                    Texts.GetString(next.LocIdName),
                    IconUtils.FormatItemQuantitiesWithInlineIconTag(next.Cost ?? [], ""),
                    VenueStoreRegularCell.NameLevel(next.Opening.chapterId, next.Opening.levelId),
                ])
            : VenueStoreUtils.GetLocalizedHeroSlotString(
                Selection.SelectedLevel, VenueStoreUtils.HeroSlotSpeechBubbleContext.kNoRecommendations);
        // Posted after the text is set, so that a handler reads the new one.
        VenueStoreAllRecommendedUpdatesBought.Post();
    }

    /// <summary>Returns whether the shop in town also has the upgrade. There a gift comes with it.</summary>
    private static bool IsInShop(VenueStoreRecommendedCell cell) =>
        cell.IsUpgradeForSale && cell.Station is { } station
        && GlobalStoreManager.Instance.FindPackageWith(AwardableItemType.Upgrade, station.id) is not null;

    /// <summary>
    /// The host names an upgrade that comes with a gift in the shop, and does not praise speed while none is for sale.
    /// </summary>
    private void CommentOnGoal()
    {
        var store = VenueStoreManager.Instance;
        if (ShownRecommendedCells.Where(IsInShop).Select(static cell => cell.Station).FirstOrDefault() is { } station)
        {
            store.HeroSlotNoOfferLocalizedMessage =
                Texts.GetString("VenueStore:HeroSlot:InShop", [Texts.GetString(station.locIdName)]);
            VenueStoreAllRecommendedUpdatesBought.Post();
            return;
        }
        var level = StaticConfigController.Instance.GetLevelById(store.TargetLevelInfo);
        var goal = VenueStoreUtils.FindGoal();
        // Replaces just the standard line for the current level, so a line set for another reason
        // survives. With a speed upgrade on sale that line stays too.
        if (goal is not (Level.WinConditionType.Hearts or Level.WinConditionType.Customers)
            || store.HeroSlotNoOfferLocalizedMessage != VenueStoreUtils.GetLocalizedHeroSlotString(
                level, VenueStoreUtils.HeroSlotSpeechBubbleContext.kEarnStarsCurrentLevel)
            || IsForSale(AVenueStoreUpgradeCell.UpgradeType.kSpeed))
            return;
        store.HeroSlotNoOfferLocalizedMessage = Texts.GetString(
            goal == Level.WinConditionType.Customers
                ? "VenueStore:HeroSlot:CustomersLater"
                : IsForSale(AVenueStoreUpgradeCell.UpgradeType.kLoyalty)
                ? "VenueStore:HeroSlot:HeartsNow"
                : "VenueStore:HeroSlot:HeartsLater");
        VenueStoreAllRecommendedUpdatesBought.Post();

        bool IsForSale(AVenueStoreUpgradeCell.UpgradeType type) =>
            ShownRecommendedCells.Any(cell => cell.IsUpgradeForSale && cell.CellUpgradeType == type);
    }

    /// <summary>
    /// Makes a new array instead of clearing the old one, which LastShelf still holds and
    /// KeepPlaces needs to restore the places.
    /// </summary>
    private void EmptySlots() => m_RecommendedUpgrades = new VenueStoreRecommendedItem?[NumSlots];

    private sealed class LastShelf
    {
        /// <summary>
        /// Starts empty, so KeepPlaces does nothing on the first shelf.
        /// </summary>
        public VenueStoreRecommendedItem?[] Items { get; set; } = [];
    }
}
