/*
 * Shows one supply or station as a card whose look depends on its level, on whether it is owned
 * and on whether it is new. Populate stores what the card stands for and decides if it is new;
 * Refresh then reads the level again and passes it through SetLevel, ShowItem and ShowBenefits.
 * Frame ends the newness once the card is almost wholly in view, and OnUpgraded redraws it after
 * an upgrade of the same item. Populate has to come first, since the other methods rely on the
 * type and id it stores.
 */
using System.Globalization;
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Card of an upgradable item, with its level and benefits.</summary>
public sealed class CookingStoreUpgradeBrowserSlot : Component
{
    /// <summary>
    /// A fraction, not a percentage: the overlap with the scroll view must reach 0.9 before the
    /// card counts as seen.
    /// </summary>
    private const float VIEWED_PERCENTAGE_ONSCREEN = 0.9f;

    [Authored] internal Image m_SlotBgImage = null!;
    [Authored] internal Label m_ItemName = null!;
    [Authored] internal AsyncImageLAF m_ItemImage = null!;
    [Authored] internal Label[] m_ItemLevelLabels = [];
    [Authored] internal SceneObject m_LockedRoot;
    [Authored] internal SceneObject? m_UnlockedRoot;
    [Authored] internal SceneObject m_MaxLevelRoot;
    [Authored] internal SceneObject m_NewlyUnlockedRoot;
    [Authored] internal SceneObject m_BenefitsRoot;
    [Authored] internal SceneObject? m_InactiveRoot;
    [Authored] internal Benefit m_ValueDisplay = null!;
    [Authored] internal Benefit m_SpeedDisplay = null!;
    [Authored] internal Benefit m_RuinTimeDisplay = null!;
    [Authored] internal Benefit m_NumTapsDisplay = null!;
    [Authored] internal Sprite m_SlotBg_Locked;
    [Authored] internal Sprite m_SlotBg_Supply;
    [Authored] internal Sprite m_SlotBg_Station;
    [Authored] internal Sprite m_SlotBg_MaxLevel;

    private CanvasTransform m_ParentScrollViewRect = null!;
    private Type m_Type;
    /// <summary>
    /// Stays 0 until Populate runs, which Enabled uses to recognise an empty card.
    /// </summary>
    private int m_RefId;
    private int m_ItemLevel;
    private bool m_IsItemActive;
    private bool m_IsItemUnlocked;
    /// <summary>
    /// Set by Populate, or by OnUpgraded when a locked item becomes owned, and cleared by Frame.
    /// Refresh only reads it.
    /// </summary>
    private bool m_IsNewlyUnlocked;

    /// <summary>Authored position of the speed, and the one without a ruin time beside it.</summary>
    private (Vector2 Usual, Vector2 Alone)? m_SpeedPlaces;

    public enum Type
    {
        Supply = 0,
        Station = 1,
    }

    public enum LevelState
    {
        Locked = 0,
        NewlyUnlocked = 1,
        Normal = 2,
        MaxLevel = 3,
    }

    /// <summary>
    /// Seen marks are kept by kind as well as id, so a supply and a station with the same number do
    /// not share one.
    /// </summary>
    private ViewedItemType_IntId ViewedType =>
        m_Type == Type.Station ? ViewedItemType_IntId.StationUnlock : ViewedItemType_IntId.SupplyUnlock;

    private static StringManager Texts => StringManager.Instance;

    /// <param name="isFromStart">Such items are never shown as new.</param>
    public void Populate(
        CanvasTransform scrollView, Type type, int refId, bool isActive, bool isUnlocked, bool isFromStart)
    {
        (m_ParentScrollViewRect, m_Type, m_RefId) = (scrollView, type, refId);
        (m_IsItemActive, m_IsItemUnlocked) = (isActive, isUnlocked);
        // FindLevel reads the type and id stored just above, and the test for newness below needs
        // the level.
        m_ItemLevel = FindLevel();
        m_IsNewlyUnlocked =
            isUnlocked && !isFromStart && m_ItemLevel >= 1 && !ViewedItemManager.Instance.IsViewed(ViewedType, refId);
        Refresh();
    }

    /// <summary>
    /// Reads the level again but leaves ownership and newness as they are. If the id is not in the
    /// config, the card keeps its previous content.
    /// </summary>
    public void Refresh()
    {
        var config = StaticConfigController.Instance;
        if (m_Type == Type.Supply && config.GetSupplyById(m_RefId) is { } supply)
        {
            SetLevel(FindLevel(), supply.GetMaxLevel()?.level ?? 0);
            // SetLevel has to run first, as it stores the m_ItemLevel used here. An item that is
            // not owned may have no such level; the icon then comes from the first level, and a
            // payout of -1 hides the value.
            var level = supply.GetLevel(m_ItemLevel);
            ShowItem(supply.locIdName, IconOf(level) ?? IconOf(supply.GetFirstLevel()));
            ShowBenefits(level?.payout ?? -1, 0, 0, 0);
        }
        else if (m_Type == Type.Station && config.GetStationById(m_RefId) is { } station)
        {
            SetLevel(FindLevel(), station.GetMaxLevel()?.level ?? 0);
            // Without a level, the 0 and -1 passed below hide the benefits. A station that has a
            // payout shows only that, as ShowBenefits leaves out times and taps then.
            var level = station.GetLevel(m_ItemLevel);
            ShowItem(station.locIdName, level?.storeIcon ?? station.GetFirstLevel()?.storeIcon);
            ShowBenefits(
                level?.payout ?? 0, level?.processingTimeInMilliseconds ?? -1, level?.destructionTimeInMilliseconds ?? -1,
                level?.taps ?? 0);
        }
    }

    public void OnTapped()
    {
        var store = CookingStore.Instance;
        // A locked card only plays a sound. The info windows need the open store, since they take
        // the level path from it.
        if (!m_IsItemUnlocked || m_ItemLevel < 1)
            AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_negative_2");
        else if (store == null)
            DebugUtils.LogError("No cooking store for context, can't handle tap!", maxRepetitions: 1);
        else if (m_Type == Type.Station && StaticConfigController.Instance.GetStationById(m_RefId) is { } station)
            CookingStoreStationInfoModal.Show(station, station.GetLevel(m_ItemLevel), store.LevelPath);
        else if (m_Type == Type.Supply && StaticConfigController.Instance.GetSupplyById(m_RefId) is { } supply)
            CookingStoreSupplyInfoModal.Show(supply, supply.GetLevel(m_ItemLevel), store.LevelPath);
    }

    /// <summary>
    /// Observed from creation to destruction rather than while enabled, so a card on a hidden page
    /// also learns of upgrades.
    /// </summary>
    protected override void Created() =>
        GameEventManager.AddObserver<VenueUpgradeRequestSucceededEvent>(OnUpgraded);

    /// <summary>Marks the item as seen, permanently.</summary>
    protected override void Frame()
    {
        // The flags are tested first, so the overlap is worked out only for cards that are still
        // new. A card half in view, at 0.5, stays new.
        if (!m_IsNewlyUnlocked || !m_IsItemUnlocked || TransformUtils.GetWorldAARectOverlapRatio(
            m_ParentScrollViewRect, (CanvasTransform)Transform) < VIEWED_PERCENTAGE_ONSCREEN)
            return;
        // Cleared at once so that the mark is written a single time. The card is not redrawn here
        // and keeps its "new" look until the next Refresh, for example when the page is enabled
        // again.
        m_IsNewlyUnlocked = false;
        ViewedItemManager.Instance.MarkViewed(ViewedType, m_RefId, true);
    }

    /// <summary>What was seen is no longer new when the player returns to the page.</summary>
    protected override void Enabled()
    {
        // A new card can be enabled before Populate has given it an id, and there is nothing to
        // draw yet.
        if (m_RefId > 0)
            Refresh();
    }

    protected override void Destroyed() =>
        GameEventManager.RemoveObserver<VenueUpgradeRequestSucceededEvent>(OnUpgraded);

    private static AssetInfo? IconOf(SupplyLevel? level) => level?.storeIcon ?? level?.icon;

    /// <summary>
    /// Rounds up to whole seconds, so that a short time does not read as zero: 1 ms gives 1 s, 1500
    /// ms give 2 s and 2000 ms stay 2 s.
    /// </summary>
    private static string FormatSeconds(int milliseconds) =>
        TimeFormatUtils.TextFormatTimeToTwoUnits((milliseconds + 999) / 1000);

    private int FindLevel() => m_Type == Type.Supply
        ? PlayerDataController.Instance.GetSupplyLevel(m_RefId)
        : PlayerDataController.Instance.GetStationLevel(m_RefId, Station.FIRST_LEVEL);

    /// <summary>Stations come with a recipe.</summary>
    private string DescribeLock()
    {
        // The recipe can be named only for a station, with the store open and an unlock that
        // brings it. All other cases get the general text.
        var store = CookingStore.Instance;
        if (m_Type != Type.Station || store == null || FindRecipe(store.LevelPath.chapterPath) is not { } supply)
            return Texts.GetString("cooking-store:upgrades-browser-slot:locked");
        return Texts.GetString("cooking-store:upgrades-browser-slot:recipe", [Texts.GetString(supply.locIdName)]);
    }

    /// <summary>
    /// Compares swapped ids, because the card holds the id after the swap. If several recipes bring
    /// the station, the first one found is named.
    /// </summary>
    private Supply? FindRecipe(ChapterPath chapter) =>
        CookingStoreUtils.GetUnlocks(chapter).FirstOrDefault(unlock =>
            unlock.stationIds.Any(id => CookingStoreUtils.SwapStation(chapter, id) == m_RefId)) is { } recipe
            ? StaticConfigController.Instance.GetSupplyById(CookingStoreUtils.SwapSupply(chapter, recipe.key.supplyId))
            : null;

    private void SetLevel(int level, int maxLevel)
    {
        m_ItemLevel = level;
        // The order of the tests matters. An item that is not owned is locked at whatever level,
        // and newness counts only at level 1. With a maximum of 5, an owned item is locked at 0,
        // new or normal at 1, normal at 3 and at its maximum at 5. If the maximum is 1, a new item
        // still shows as new first.
        var state = level < 1 || !m_IsItemUnlocked ? LevelState.Locked
            : level == 1 && m_IsNewlyUnlocked ? LevelState.NewlyUnlocked
            : level == maxLevel ? LevelState.MaxLevel
            : LevelState.Normal;
        GameObjectUtils.LazySetActive(m_LockedRoot, state == LevelState.Locked);
        GameObjectUtils.LazySetActive(m_UnlockedRoot, state is LevelState.NewlyUnlocked or LevelState.Normal);
        GameObjectUtils.LazySetActive(m_MaxLevelRoot, state == LevelState.MaxLevel);
        GameObjectUtils.LazySetActive(m_NewlyUnlockedRoot, state == LevelState.NewlyUnlocked);
        // A new item shows its "new" mark instead of the benefits, which appear once it has been
        // seen and redrawn.
        GameObjectUtils.LazySetActive(m_BenefitsRoot, state is LevelState.Normal or LevelState.MaxLevel);
        m_ItemImage.m_NewImageSlot.Colour = LockedTint.For(state == LevelState.Locked);
        var text = state == LevelState.Locked ? DescribeLock()
            : Texts.GetString("cooking-store:upgrades-browser-slot:level", level);
        foreach (var label in m_ItemLevelLabels)
            label.Text = text;
        // New and normal items share a background that depends on the type; locked and fully
        // upgraded ones look the same for both types.
        m_SlotBgImage.Sprite = state switch
        {
            LevelState.Locked => m_SlotBg_Locked,
            LevelState.MaxLevel => m_SlotBg_MaxLevel,
            _ => m_Type == Type.Station ? m_SlotBg_Station : m_SlotBg_Supply,
        };
    }

    private void ShowItem(string name, AssetInfo? icon)
    {
        m_ItemName.Localize(name);
        m_ItemImage.SetSpriteAsync(icon);
        GameObjectUtils.LazySetActive(m_InactiveRoot, !m_IsItemActive);
    }

    /// <summary>Shows the benefits. Times are in milliseconds.</summary>
    private void ShowBenefits(int value, int processingTime, int ruinTime, int taps)
    {
        // A payout takes the place of the other benefits. Without one, each of the rest is shown
        // from 1 upwards, so 0 and -1 both hide it. Texts are set even when hidden.
        var hasValue = value >= 1;
        m_ValueDisplay.Show(hasValue, $"+{value}");
        m_SpeedDisplay.Show(!hasValue && processingTime >= 1, TimeFormatUtils.FormatSeconds(processingTime / 1000f));
        m_RuinTimeDisplay.Show(!hasValue && ruinTime >= 1, FormatSeconds(ruinTime));
        m_NumTapsDisplay.Show(
            !hasValue && taps >= 1,
            Texts.GetString(taps > 1 ? "CookingStore:Upgrade:NumTaps" : "CookingStore:Upgrade:NumTap")
                .Replace("{0}", taps.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal));
        // The first time may come before the slot is created, on a hidden page.
        var (speed, ruin) = (m_SpeedDisplay.m_Root, m_RuinTimeDisplay.m_Root);
        // Stored only once, because the next line moves the speed. Measured anew each time, the
        // middle would drift: with the speed at 0 and the ruin time at 100 it is 50, but a second
        // measurement from 50 would give 75.
        m_SpeedPlaces ??= (speed.AnchoredPosition, (speed.AnchoredPosition + ruin.AnchoredPosition) / 2);
        // The speed keeps its authored place when a ruin time or a number of taps accompanies it,
        // and moves to the middle otherwise.
        speed.AnchoredPosition = ruinTime >= 1 || taps >= 1 ? m_SpeedPlaces.Value.Usual : m_SpeedPlaces.Value.Alone;
    }

    private void OnUpgraded(GameEvent gameEvent)
    {
        var upgrade = (VenueUpgradeRequestSucceededEvent)gameEvent;
        var type = m_Type == Type.Supply ? VenueUpgradeRequest.Type.SupplyLevel : VenueUpgradeRequest.Type.StationLevel;
        // The event is sent for upgrades of other items too. The type is compared as well, since a
        // supply and a station may have the same id.
        if (upgrade.ItemRefId != m_RefId || upgrade.ItemType != type)
            return;
        // An upgrade of a locked item means that the player now owns it, so the card becomes new
        // without another Populate. The "new" look appears only if the level is then 1.
        if (!m_IsItemUnlocked)
            m_IsItemUnlocked = m_IsNewlyUnlocked = true;
        Refresh();
    }

    internal sealed class Benefit
    {
        public CanvasTransform m_Root = null!;
        public Label m_Text = null!;

        public void Show(bool isShown, string text)
        {
            m_Root.SceneObject.IsActive = isShown;
            m_Text.Text = text;
        }
    }
}
