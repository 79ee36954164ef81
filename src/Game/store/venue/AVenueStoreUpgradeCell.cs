/*
 * Fills a store cell with one item and keeps the state that the purchase code reads. Each Populate
 * method first calls Forget, then stores its item and levels, works out the locks and ends in
 * PopulateUpgradeCommon, which writes the labels, price and icons; packages take their own path
 * through PopulateForFallback. Both paths finish with OnPopulateComplete, where subclasses can add
 * to the result. RefreshCellContents repeats the right Populate call with current data after a
 * change. At most one of Supply, Station, Character and fallbackStorePackage is set at a time, and
 * the other code tells the kind of item by that.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Item on the shelf of a restaurant's store: a dish, station, guest loyalty or package. It shows what the next level
/// improves, and sells it.
/// </summary>
public abstract partial class AVenueStoreUpgradeCell : Component
{
    protected const string kVenueStoreBundleName = "bundle_venue_store";
    protected const string kVenueStoreAtlasName = "venue_store_atlas";
    protected const string kLaterSign = "<sprite name=\"upgrade_later\">";

    /// <summary>Sign of a guest who can reach the next level now, as on the button for guests in town.</summary>
    protected const string kRiseSign = "<sprite name=\"can_rise\">";
    protected const float kCharacterIconScale = 1;
    protected const float kStationIconScale = 1;
    protected const float kSupplyIconScale = 1;

    [Authored] internal Label titleTMP;
    [Authored] internal Image backgroundImage;
    [Authored] internal Sprite backgroundSpriteCoin;
    [Authored] internal Sprite backgroundSpriteSpeed;
    [Authored] internal Sprite backgroundSpriteHeart;
    [Authored] internal Sprite backgroundSpriteHappiness;
    [Authored] internal Sprite backgroundSpriteMisc;
    [Authored] internal Image imageItem;

    /// <summary>Replaces the picture for packages.</summary>
    [Authored] internal ItemDisplay? itemDisplay;

    /// <summary>
    /// Shown only when the item itself is locked, in place of the progress frame; a lock on the
    /// next level alone does not show it.
    /// </summary>
    [Authored] internal SceneObject? lockedFrame;

    /// <summary>Tutorials find the buttons by the object names that they get at runtime.</summary>
    [Authored] internal Button button;

    [Authored] internal Button? dropdownUpgradeButton;

    /// <summary>Buys without further buttons.</summary>
    [Authored] internal Button? m_PriceButton;

    [Authored] internal SceneObject messageBubbleAttachPoint;
    [Authored] internal Image? upgradeIcon;
    [Authored] internal LimitedTimeVenueStoreAssetsConfig? limitedTimeIconConfig;
    [Authored] internal Image? limitedTimeIcon;
    [Authored] internal MarrowickUITimer? limitedTimeTimer;
    [Authored] internal SceneObject? checkmarkIcon;
    [Authored] internal CelebrationBurst burstCelebrateParticles;
    [Authored] internal RecommendedUpgradeProgressBar upgradeProgressFrame;
    [Authored] internal Label? upgradeProgressText;

    /// <summary>Background of the progress, hidden for packages.</summary>
    [Authored] internal SceneObject? m_UpgradeProgressPlate;

    [Authored] internal PriceDisplay? priceDisplay;
    [Authored] internal Label? descriptionTMP;
    /// <summary>
    /// Carries the quantity of a package's item. Upgrades hide it, and so do loot tables.
    /// </summary>
    [Authored] internal SceneObject? badgeFrame;
    [Authored] internal Label? badgeText;

    protected StorePackage? fallbackStorePackage;

    /// <summary>
    /// While this or m_IsNextLevelLocked is set, a click explains the lock instead of buying.
    /// </summary>
    protected bool m_IsItemLocked;
    protected bool m_IsNextLevelLocked;
    /// <summary>
    /// True when the current level has reached the item's number of levels; the price then gives
    /// way to a text and the category icon is hidden.
    /// </summary>
    protected bool m_IsMaxLevel;

    /// <summary>Level that unlocks the item or its next level.</summary>
    protected int m_UnlockLevel;
    /// <summary>
    /// Id of the chapter of that level, not the number shown to players, which
    /// GetUnlockChapterNumber derives. Both are 0 when no level is named.
    /// </summary>
    protected int m_UnlockChapter;

    /// <summary>
    /// Set when the timer runs out and cleared when the cell is filled with an upgrade again.
    /// </summary>
    protected bool m_LimitedTimeItemIsExpired;

    private ItemQuantity[]? m_Cost;

    /// <summary>
    /// Decides the background of the cell and the category icon.
    /// </summary>
    public enum UpgradeType
    {
        kCoin = 0,
        kSpeed = 1,
        kLoyalty = 2,
        kFallback = 3,
        kNotSpecified = 4,
    }

    public Station? Station { get; private set; }

    /// <summary>
    /// Needed at the last level, where no next one is left to compare with: what the current level
    /// added then decides the category and the text.
    /// </summary>
    public StationLevel? PreviousStationLevel { get; private set; }

    public StationLevel? CurrentStationLevel { get; private set; }

    /// <summary>Null at the last level, like the properties below.</summary>
    public StationLevel? NextStationLevel { get; private set; }

    public Supply? Supply { get; private set; }

    public SupplyLevel? CurrentSupplyLevel { get; private set; }

    public SupplyLevel? NextSupplyLevel { get; private set; }

    public Character? Character { get; private set; }

    /// <summary>Null at the first loyalty level.</summary>
    public CharacterVenueUpgrade? CurrentCharacterUpgrade { get; private set; }

    /// <summary>
    /// The level on sale, with its own venue id, which the purchase uses instead of the selected
    /// venue.
    /// </summary>
    public CharacterVenueUpgrade? TargetCharacterUpgrade { get; private set; }

    public UpgradeType CellUpgradeType { get; private set; } = UpgradeType.kNotSpecified;

    /// <summary>Price of the next level.</summary>
    public ItemQuantity[]? Cost => m_Cost;

    protected static LevelSelectionController Selection => LevelSelectionController.Instance;

    protected static PlayerDataController Player => PlayerDataController.Instance;

    protected static StringManager Texts => StringManager.Instance;

    /// <summary>Called when the selection changes. Null for no cell.</summary>
    public virtual void OnUpgradeSelected(AVenueStoreUpgradeCell? selectedCell) { }

    /// <summary>
    /// Called as the last step of filling, when labels, locks and price are set. A package without
    /// contents ends earlier and does not get here.
    /// </summary>
    public virtual void OnPopulateComplete() { }

    public virtual void OnGetCellfromPool() { }

    public virtual void OnPutCellBackIntoPool() { }

    public virtual bool IsCellSelected() => false;

    /// <summary>
    /// Called when Station and its levels are already set, so an implementation can read them.
    /// </summary>
    public abstract void PopulateStationIcon();

    /// <summary>
    /// Called when Supply and its levels are already set, as for stations.
    /// </summary>
    public abstract void PopulateSupplyIcon();

    /// <summary>
    /// An override has to call this one, or Cost keeps the former price.
    /// </summary>
    public virtual void PopulateCost(ItemQuantity[]? cost) => m_Cost = cost;

    /// <summary>Shows one amount of a price separately from its icon.</summary>
    public static void FillInCostDetails(ItemQuantity costComponent, Image? costIcon, Label? costQuantity)
    {
        costQuantity.Write(StringUtils.FormatNumber(costComponent.quantity));
        if (costIcon != null)
            IconUtils.LoadImageAsync(costIcon, costComponent.GetAssetInfo(), null);
    }

    /// <summary>Updates the cell after a change.</summary>
    /// <param name="allowGetNewItem">Allows a cell with nothing left to sell to show another item.</param>
    public virtual void RefreshCellContents(bool allowGetNewItem)
    {
        // Looks the item up again by its id, so the cell takes over changed data. A package, or an
        // item no longer in the configuration, leaves the cell as it is.
        var config = StaticConfigController.Instance;
        if (Supply is not null && config.GetSupplyById(Supply.id) is { } supply)
        {
            // With the player at level 3, the cell shows level 3 as current and offers level 4.
            var level = Player.GetSupplyLevel(supply.id);
            PopulateForSupply(supply, supply.GetLevel(level), supply.GetLevel(level + 1));
        }
        else if (Station is not null && config.GetStationById(Station.id) is { } station)
        {
            PopulateForStation(
                station, Player.GetPreviousStationLevelByStationId(station.id),
                Player.GetCurrentStationLevelByStationId(station.id),
                Player.GetNextStationLevelByStationId(station.id));
        }
        else if (Character is not null && config.GetCharacterById(Character.id) is { } character)
        {
            var (current, target) = VenueStoreUtils.GetLoyalty(character.id);
            PopulateForCharacterUpgrade(character, current, target);
        }
    }

    public virtual void PopulateForCharacterUpgrade(
        Character character, CharacterVenueUpgrade? currentUpgrade, CharacterVenueUpgrade? targetUpgrade)
    {
        Forget();
        (Character, CurrentCharacterUpgrade, TargetCharacterUpgrade) = (character, currentUpgrade, targetUpgrade);
        // A guest without a bought upgrade is at loyalty level 1, not 0.
        var level = currentUpgrade?.level ?? 1;
        ShowItemImage("character", character.id);
        imageItem.Transform.LocalScale = new Vector3(kCharacterIconScale);
        IconUtils.LoadImageAsync(imageItem, CharacterDataUtils.GetPortrait(character), null);
        ShowLimitedTime(null, isLimited: false);

        // No target counts as locked. Otherwise a lock needs both a chapter and a level: chapter 3
        // with level 0 names no level to pass, so the upgrade is open.
        var isNextLocked = targetUpgrade is null
            || targetUpgrade is { UnlockChapterId: not 0, UnlockLevelId: not 0 }
                && !LevelSelectionController.IsFiniteLevelUnlocked(targetUpgrade.UnlockPath);
        var isInEpisode = Selection.SelectedChapter is { type: ChapterType.Episode };
        // Locks the whole card only at level 1 and outside an endless run. A guest at level 2
        // whose next level is locked keeps an open card with just that level barred. In an episode
        // the guest's own lock does not count.
        var isLocked = !VenueStoreUtils.InEndlessRun && level < 2
            && (isNextLocked
                || !isInEpisode
                    && CharacterDataUtils.IsCharacterCurrentlyLocked(
                        CharacterDataUtils.GetCharacterData(character.id)));
        (m_UnlockChapter, m_UnlockLevel) = (targetUpgrade?.UnlockChapterId ?? 0, targetUpgrade?.UnlockLevelId ?? 0);
        // Shows the one value that matters for this guest in the store. Without a bought upgrade,
        // the guest's base value is the starting point.
        if (LoyaltyUtils.AreHeartsUseful(character, isInStore: true))
            WriteHearts(currentUpgrade?.heartsDropped ?? character.heartsDropped, targetUpgrade?.heartsDropped);
        else
            WriteMood(currentUpgrade?.initialHappiness ?? character.initialMood, targetUpgrade?.initialHappiness);
        // Without a selected venue the maximum equals the level, so the card counts as fully
        // upgraded. In an endless run a missing target is not passed on as a lock, so a click
        // reaches PerformUpgrade, which shows the popup for the last level.
        PopulateUpgradeCommon(
            Texts.GetName(character), UpgradeType.kLoyalty, level,
            Selection.SelectedVenue is { } venue
                ? CharacterDataUtils.GetCharacterLoyaltyUpgradeCount(character, venue)
                : level,
            targetUpgrade?.cost, isLocked, isNextLocked && !VenueStoreUtils.InEndlessRun);
    }

    public virtual void PopulateForStation(
        Station station, StationLevel? previousStationLevel, StationLevel? currentStationLevel,
        StationLevel? nextStationLevel)
    {
        // Comes before the assignment, since it clears the station fields as well.
        Forget();
        (Station, PreviousStationLevel, CurrentStationLevel, NextStationLevel) =
            (station, previousStationLevel, currentStationLevel, nextStationLevel);
        ShowItemImage("station", station.id);
        PopulateStationIcon();
        var isNextLocked = VenueStoreUtils.IsNextLocked(nextStationLevel);
        // The opening gives the level named in the lock message, and the same call tells whether
        // the station is locked.
        TakeUnlock(VenueStoreUtils.GetOpening(station, out var isLocked));
        StoreUIUtils.PopulateStationUpgradeProgressText(
            upgradeProgressText, previousStationLevel, currentStationLevel, nextStationLevel);
        ShowLimitedTime(
            static chapter => chapter.stationSwaps, station.id,
            static (id, venue) => StationUtils.StationAppearsInChapterType(id, venue, ChapterType.Story));
        // Compares with the next level first and then with the one before, so a station at its
        // last level keeps the category that its last step earned.
        PopulateUpgradeCommon(
            Texts.GetString(station.locIdName),
            BringsCoins(currentStationLevel, nextStationLevel) || BringsCoins(previousStationLevel, currentStationLevel)
                ? UpgradeType.kCoin
                : UpgradeType.kSpeed,
            currentStationLevel?.level ?? 0, StationUtils.GetStationLevelCount(station), nextStationLevel?.cost,
            isLocked, isNextLocked);

        // A step brings coins if payout or multiplier rises: a payout from 5 to 7 does, while
        // equal values make it a speed upgrade. A missing level on either side gives false.
        static bool BringsCoins(StationLevel? from, StationLevel? to) =>
            from is not null && to is not null
            && (to.payout > from.payout || to.coinMultiplier > from.coinMultiplier);
    }

    public virtual void PopulateForSupply(
        Supply supply, SupplyLevel? currentSupplyLevel, SupplyLevel? nextSupplyLevel)
    {
        Forget();
        (Supply, CurrentSupplyLevel, NextSupplyLevel) = (supply, currentSupplyLevel, nextSupplyLevel);
        ShowItemImage("supply", supply.id);
        PopulateSupplyIcon();
        var isNextLocked = VenueStoreUtils.IsNextLocked(supply, nextSupplyLevel);
        TakeUnlock(VenueStoreUtils.GetOpening(supply, out var isLocked));
        StoreUIUtils.PopulateSupplyUpgradeProgressText(upgradeProgressText, currentSupplyLevel, nextSupplyLevel);
        ShowLimitedTime(
            static chapter => chapter.supplySwaps, supply.id,
            static (id, venue) => SupplyUtils.SupplyAppearsInChapterType(id, venue, ChapterType.Story));
        // Supplies always count as coin upgrades, and one that the player does not own yet is at
        // level 0.
        PopulateUpgradeCommon(
            Texts.GetString(supply.locIdName), UpgradeType.kCoin, currentSupplyLevel?.level ?? 0,
            supply.levels.Count, nextSupplyLevel?.cost, isLocked, isNextLocked);
    }

    public void PopulateForFallback(StorePackage? fallbackStorePackage)
    {
        // Null leaves the cell with its former item.
        if (fallbackStorePackage is not { } package)
            return;
        Forget();
        this.fallbackStorePackage = package;
        // The package names its buttons and sets its state here because it does not go through
        // PopulateUpgradeCommon.
        NameButtons("package", package.id);
        (CellUpgradeType, m_IsItemLocked, m_IsNextLevelLocked, m_IsMaxLevel) =
            (UpgradeType.kFallback, false, false, false);
        SceneNodeView.SetActive(checkmarkIcon, false);
        SceneNodeView.SetActive(upgradeIcon, false);
        SceneNodeView.SetActive(lockedFrame, false);
        SceneNodeView.SetActive(m_UpgradeProgressPlate, false);
        upgradeProgressText.Write("");
        // Only the first item of the reward is shown. Without one there is nothing to draw, so the
        // rest is skipped.
        if (package.reward is not { contents: [var item, ..] })
        {
            DebugUtils.LogError("upgradeFallback.StorePackage should have more than 0 items");
            return;
        }
        // The same formatted number is put into the title, the description and the badge.
        string[] quantity = [StringUtils.FormatNumber(item.quantity)];
        if (package.locIdName.Length > 0)
            titleTMP.Text = Texts.GetString(package.locIdName, quantity);
        descriptionTMP.Write(
            package.locIdDescription.Length > 0 ? Texts.GetString(package.locIdDescription, quantity) : "");
        ShowPackageItem(package, item);
        if (priceDisplay != null)
            priceDisplay.SetPackage(package);
        SceneNodeView.SetActive(badgeFrame, item.type != AwardableItemType.LootTable);
        badgeText.Write(quantity[0]);
        // Reads CellUpgradeType, which was set to kFallback above and gives the background for
        // miscellaneous items.
        ShowBackground();
        SceneNodeView.SetActive(upgradeProgressFrame, false);
        ShowLimitedTime(null, isLimited: false);
        OnPopulateComplete();
    }

    protected override void Enabled()
    {
        // Paired with Disabled, so that a cell switched on repeatedly has one subscription and a
        // cell out of use has none.
        if (limitedTimeTimer != null)
            limitedTimeTimer.OnTimerExpiredEvent += OnLimitedTimeOver;
    }

    protected override void Disabled()
    {
        if (limitedTimeTimer != null)
            limitedTimeTimer.OnTimerExpiredEvent -= OnLimitedTimeOver;
    }

    /// <summary>An item without a next level is at its last one.</summary>
    protected void PopulateUpgradeCommon(
        string title, UpgradeType upgradeType, int currentUpgradeLevel, int maxUpgradeLevel, ItemQuantity[]? cost,
        bool isItemLocked, bool isNextLevelLocked)
    {
        titleTMP.Text = title;
        descriptionTMP.Write("");
        // Set before ShowBackground and GetCategoryIcon, which both read it.
        CellUpgradeType = upgradeType;
        (m_IsItemLocked, m_IsNextLevelLocked) = (isItemLocked, isNextLevelLocked);
        m_IsMaxLevel = currentUpgradeLevel >= maxUpgradeLevel;
        SceneNodeView.SetActive(badgeFrame, false);
        // Hides the display that a package may have left in this cell and brings back the plate,
        // which packages hide.
        SceneNodeView.SetActive(itemDisplay, false);
        SceneNodeView.SetActive(m_UpgradeProgressPlate, true);
        SceneNodeView.SetActive(lockedFrame, isItemLocked);
        SceneNodeView.SetActive(upgradeProgressFrame, !isItemLocked);
        // The bar also learns whether the next level can be bought now, hence the negated flag.
        if (!isItemLocked)
            upgradeProgressFrame.SetProgress(currentUpgradeLevel, maxUpgradeLevel, !isNextLevelLocked);
        ShowBackground();
        PopulateCost(cost);
        if (priceDisplay != null)
        {
            // Either sign of the last level is enough: the level count, or a missing price.
            if (m_IsMaxLevel || cost is null)
                priceDisplay.SetPriceText(Texts.GetString("VenueStore:FullyUpgradedTitle"));
            else
                priceDisplay.SetItemQuantity(cost, "");
        }
        SceneNodeView.SetActive(upgradeIcon, !m_IsMaxLevel);
        if (upgradeIcon != null && !m_IsMaxLevel)
            StoreUIUtils.LoadImageFromAtlas(
                upgradeIcon, kVenueStoreBundleName, kVenueStoreAtlasName, GetCategoryIcon());
        m_LimitedTimeItemIsExpired = false;
        // Stays last, because overrides may rely on all that was set above.
        OnPopulateComplete();
    }

    /// <summary>
    /// Coins stand in for every other type. The purchase code passes this icon to the window for
    /// missing currency too, so a change shows in both places.
    /// </summary>
    private string GetCategoryIcon() => CellUpgradeType switch
    {
        UpgradeType.kLoyalty => "icon_happiness_category",
        UpgradeType.kSpeed => "icon_efficiency_category",
        _ => "icon_coin_category",
    };

    /// <summary>
    /// Clears each kind of item, since the refresh, purchase and analytics code test them in turn
    /// and a leftover supply would win over a new station. Locks, price and labels are left for the
    /// Populate methods to overwrite.
    /// </summary>
    private void Forget()
    {
        (Station, PreviousStationLevel, CurrentStationLevel, NextStationLevel) = (null, null, null, null);
        (Supply, CurrentSupplyLevel, NextSupplyLevel) = (null, null, null);
        (Character, CurrentCharacterUpgrade, TargetCharacterUpgrade) = (null, null, null);
        fallbackStorePackage = null;
    }

    private void NameButtons(string kind, int id)
    {
        // Supply 101 gives "supply_101_store_button". Changing the pattern breaks the tutorials
        // that look for it.
        button.SceneObject.Name = $"{kind}_{id}_store_button";
        if (dropdownUpgradeButton != null)
            dropdownUpgradeButton.SceneObject.Name = $"{kind}_{id}_dropdown_upgrade_button";
        if (m_PriceButton != null)
            m_PriceButton.SceneObject.Name = $"{kind}_{id}_price_button";
    }

    /// <summary>
    /// Undoes what ShowPackageItem did to the picture, and resets its colour so that no earlier
    /// tint remains.
    /// </summary>
    private void ShowItemImage(string kind, int id)
    {
        NameButtons(kind, id);
        SceneNodeView.SetActive(checkmarkIcon, false);
        SceneNodeView.SetActive(imageItem, true);
        imageItem.Colour = Colour.White;
    }

    private void ShowPackageItem(StorePackage package, RewardItemForClient item)
    {
        // Hidden even when the cell has no itemDisplay, in which case no picture is shown.
        SceneNodeView.SetActive(imageItem, false);
        if (itemDisplay == null)
            return;
        SceneNodeView.SetActive(itemDisplay, true);
        // Outside loot tables, the picture made for this store is preferred and the item's general
        // one is the fallback.
        var line = item.GetItemQuantity();
        // Loot table results have no picture of their own.
        var icon = item.type == AwardableItemType.LootTable
            ? package.GetIcon("venue_store")
            : line.GetAssetInfo("venue_store") ?? line.GetAssetInfo();
        itemDisplay.Populate(
            line, icon, item.quantity, "", static (_, isLoaded) =>
            {
                if (!isLoaded)
                    DebugUtils.LogError("Failed to load reward asset");
            });
    }

    private void ShowBackground()
    {
        var sprite = CellUpgradeType switch
        {
            UpgradeType.kCoin => backgroundSpriteCoin,
            UpgradeType.kSpeed => backgroundSpriteSpeed,
            UpgradeType.kLoyalty => backgroundSpriteHeart,
            _ => backgroundSpriteMisc,
        };
        backgroundImage.Sprite = sprite;
    }

    /// <summary>
    /// Without a next value the current hearts stand alone. From 2 to 3 both are shown under the
    /// guest heading, while equal values are logged as an error and leave the text empty.
    /// </summary>
    private void WriteHearts(int before, int? after)
    {
        if (before == after)
            DebugUtils.LogError(
                "Customer upgrade is initalhappiness (not supposed to appear in the recommendations) or upgrade "
                + "doesn't appear to change anything");
        upgradeProgressText.Write(
            after is not { } hearts ? StoreUIUtils.FormatHeartDetail(before)
                : before == hearts ? ""
                : Texts.GetString("VenueStore:UpgradeDetail:Guest") + "\n"
                    + StoreUIUtils.FormatHeartUpgradeDetail(before, hearts));
    }

    /// <summary>
    /// Works like WriteHearts without the check for equal values: null shows the current mood,
    /// anything else shows both.
    /// </summary>
    private void WriteMood(int before, int? after) => upgradeProgressText.Write(
        after is not { } mood ? StoreUIUtils.FormatHappinessDetail(before)
            : Texts.GetString("CharacterLibraryLoyaltyCard:Mood") + "\n"
                + StoreUIUtils.FormatHappinessUpgradeDetail(before, mood, "icon_happiness"));

    /// <summary>
    /// Null means that no level opens the item, and both fields become 0.
    /// </summary>
    private void TakeUnlock(LevelPath? opening) =>
        (m_UnlockChapter, m_UnlockLevel) = (opening?.chapterId ?? 0, opening?.levelId ?? 0);

    private void ShowLimitedTime(
        Func<Chapter, LimitedTimeIdSwap[]> swapsOf, int id, Func<int, Venue, bool> isInStory)
    {
        var tag = EpisodeLevelUtils.GetActiveTagForSelectedChapter();
        // In an event chapter the item is limited if a swap carries both its id and the active
        // tag. In an episode it is limited if it appears in none of the venue's story chapters.
        // Without an active tag, a venue or a chapter, it is not.
        ShowLimitedTime(tag, tag is not null && Selection is { SelectedVenue: { } venue, SelectedChapter: { } chapter }
            && chapter.type switch
            {
                ChapterType.NIPEvent => swapsOf(chapter).Any(swap => swap.id == id && swap.tags.Contains(tag.id)),
                ChapterType.Episode => !isInStory(id, venue),
                _ => false,
            });
    }

    private void ShowLimitedTime(Tag? tag, bool isLimited)
    {
        // The tag is non-null whenever isLimited is true, as the overload above checks it and the
        // other callers pass false. Without a configuration the path stays invalid, which hides
        // the icon.
        var icon = isLimited && limitedTimeIconConfig != null
            ? limitedTimeIconConfig.GetAssetPath(
                Selection.GetSelectedVenueId(), Selection.GetSelectedChapterId(), tag!.id)
            : default;
        SceneNodeView.SetActive(limitedTimeIcon, icon.IsValid);
        if (limitedTimeIcon != null && icon.IsValid)
            IconUtils.LoadImage(limitedTimeIcon, icon);
        // Depends on isLimited alone, so the countdown also runs for an item without an icon.
        SceneNodeView.SetActive(limitedTimeTimer, isLimited);
        if (limitedTimeTimer != null && isLimited)
            limitedTimeTimer.PopulateEndDateMS(
                DateTimeUtils.GetUnixTimeInMillisecondsFromDateTime(tag!.dateRange.endDate));
    }

    /// <summary>
    /// Only notes the expiry; the display stays as it is until the cell is filled again or other
    /// code reads the flag.
    /// </summary>
    private void OnLimitedTimeOver() => m_LimitedTimeItemIsExpired = true;
}
