/*
 * Fills a window about one station at a given level. Show opens it and runs Populate, which writes
 * the texts and four stats, has LayOutStats spread the visible stats, and ends with the list of
 * supplies in ShowSupplies. Created has to run before that, because it measures the vertical range
 * that LayOutStats divides. Each Stat hides itself when its amount is not positive, and the layout
 * depends on this.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a station's speed and capacity, and the supplies it makes.</summary>
public sealed class CookingStoreStationInfoModal : KitchenItemModal
{
    /// <summary>
    /// Start of the text keys for units; Stat.Show appends the singular or plural form.
    /// </summary>
    private const string Units = "cooking-store-info-modal:";

    [Authored] internal Label m_StationName = null!;
    [Authored] internal Label m_StationLevel = null!;
    [Authored] internal AsyncImageLAF m_StationIcon = null!;
    [Authored] internal CanvasTransform m_ModalRootContainer = null!;
    [Authored] internal Stat m_CookTime = null!;
    [Authored] internal Stat m_BurnTime = null!;
    [Authored] internal Stat m_Capacity = null!;
    [Authored] internal Stat m_NumTaps = null!;

    /// <summary>Shown when the station makes something.</summary>
    [Authored] internal SceneObject m_SupplyListRoot = null!;
    [Authored] internal SceneObject m_SupplyListContentRoot = null!;
    [Authored] internal SceneObject m_SupplyListIconPrefab = null!;
    [Authored] internal float m_SupplyListModalOffset = 110;

    /// <summary>
    /// Lowest and highest Y of the stats as authored, taken before LayOutStats moves them.
    /// </summary>
    private float m_StatsMinY;
    private float m_StatsMaxY;

    private Stat[] Stats => [m_CookTime, m_BurnTime, m_Capacity, m_NumTaps];

    public static void Show(Station? station, StationLevel? level, LevelPath cookingLevel) =>
        Show<CookingStoreStationInfoModal>(
            ScenePaths.kCookingStoreStationInfoModal, cookingLevel, modal => modal.Populate(station, level, cookingLevel));

    public void Populate(Station? station, StationLevel? level, LevelPath cookingLevel)
    {
        CookingLevel = cookingLevel;
        // Nothing is written without both, though CookingLevel is already set by then.
        if (station is null || level is null)
            return;
        m_StationName.Localize(station.locIdName);
        m_StationLevel.Text = DescribeLevel(
            PlayerDataController.Instance.GetStationLevel(station.id, Station.FIRST_LEVEL, cookingLevel.venueId),
            level.level);
        m_StationIcon.SetSpriteAsync(level.storeIcon);
        // A station without a prefab has only a speed.
        var isThere = level.prefab is not null;
        m_CookTime.Show(level.processingTimeInMilliseconds / 1000f, "second");
        // Rounded up to whole seconds: 2300 ms gives 3 here, while the cooking time above passes
        // on 2.3. Zero makes the stat hide itself.
        m_BurnTime.Show(isThere ? MathF.Ceiling(level.destructionTimeInMilliseconds / 1000f) : 0, "second");
        m_Capacity.Show(isThere ? level.maxCapacity : 0, "slot");
        m_NumTaps.Show(isThere ? level.taps : 0, "tap");
        // Has to follow the four Show calls, since it arranges whatever they left active.
        LayOutStats();
        ShowSupplies(station, cookingLevel.chapterPath);
    }

    protected override void Created()
    {
        m_StatsMinY = Stats.Min(static stat => stat.m_Root.AnchoredPosition.Y);
        m_StatsMaxY = Stats.Max(static stat => stat.m_Root.AnchoredPosition.Y);
        // The template itself must not appear among the tiles.
        m_SupplyListIconPrefab.IsActive = false;
    }

    private void LayOutStats()
    {
        // Keeps the order of Stats, which therefore decides what stands above what.
        var shown = Array.FindAll(Stats, static stat => stat.m_Root.SceneObject.IsActive);
        if (shown.Length == 0)
            return;
        // With a range from 0 to 100, one stat stands at 50, two at 75 and 25, and three at 100,
        // 50 and 0. They all take the X of the first one shown.
        var (x, way) = (shown[0].m_Root.AnchoredPosition.X, m_StatsMaxY - m_StatsMinY);
        // Vertical positions from the top, for up to three values.
        float[] places = shown.Length switch
        {
            1 => [m_StatsMinY + way / 2],
            2 => [m_StatsMinY + way * 0.75f, m_StatsMinY + way * 0.25f],
            _ => [m_StatsMaxY, (m_StatsMinY + m_StatsMaxY) / 2, m_StatsMinY],
        };
        foreach (var (i, stat) in shown.Index())
        {
            // There are at most three places, so if all four stats are active, the last one,
            // m_NumTaps, is switched off.
            stat.m_Root.SceneObject.IsActive = i < places.Length;
            if (i < places.Length)
                stat.m_Root.AnchoredPosition = new Vector2(x, places[i]);
        }
    }

    private void ShowSupplies(Station station, ChapterPath chapter)
    {
        var (config, player) = (StaticConfigController.Instance, PlayerDataController.Instance);
        var unlocked = CookingStoreUtils.GetUnlockedSuppliesForChapter(chapter);
        // An unknown supply gives a null level and thus a null icon, and the icon test drops it
        // before supply.venueId is read. Supplies in use come first; the sort is stable, so each
        // group keeps the order of the ids. The result is an array because both the loop and the
        // length checks below need it.
        var candidates = (
            from id in StationUtils.GetSupplyIdsForStationIdOutput(station.id, excludesEmptyOutput: true)
            let supply = config.GetSupplyById(id)
            let level = supply?.GetLevel(player.GetSupplyLevel(id, Supply.FIRST_LEVEL, chapter.venueId))
            let icon = level?.storeIcon ?? level?.icon
            where icon is not null && config.GetVenueById(supply.venueId) is { } venue
                && SupplyUtils.SupplyAppearsInAnyChapter(id, venue, includingSwaps: true)
            let isInUse = unlocked.Contains(supply) && IsInUse(id, station.id, chapter)
            orderby isInUse descending
            select (icon, isInUse)).ToArray();
        foreach (var (icon, isInUse) in candidates)
        {
            var tile = m_SupplyListIconPrefab.CopyUnder(m_SupplyListContentRoot);
            // Created switched the template off, so each copy is turned on explicitly.
            tile.IsActive = true;
            GameObjectUtils.LazySetActive(tile.FindChild("InactiveDisplay"), !isInUse);
            tile.FindBelow<AsyncImageLAF>(withInactive: true)!.SetSpriteAsync(icon);
        }
        m_SupplyListRoot.IsActive = candidates.Length > 0;
        // Shifts the window to make room for the list, and back to 0 when there is none.
        m_ModalRootContainer.LocalPosition = m_ModalRootContainer.LocalPosition with
        {
            X = candidates.Length > 0 ? m_SupplyListModalOffset : 0,
        };
    }

    /// <summary>
    /// Looks only at unlocks that involve the station. The supply is in use if it is the key of
    /// one. Failing that, an active swap decides: with key 10 swapped for 20, supply 20 counts, as
    /// does one for which CompositionContains finds 20, and otherSupplyIds is ignored. Without a
    /// swap, otherSupplyIds decides.
    /// </summary>
    private static bool IsInUse(int supplyId, int stationId, ChapterPath chapter) => CookingStoreUtils.GetUnlocks(chapter)
        .Where(unlock => unlock.stationIds.Contains(stationId))
        .Any(unlock => unlock.key.supplyId == supplyId
            || (SupplyUtils.GetSupplySwap(unlock.key.supplyId, chapter, Now) is { } swap
                ? swap.id == supplyId || SupplyUtils.CompositionContains(supplyId, swap.id)
                : unlock.otherSupplyIds.Contains(supplyId)));

    internal sealed class Stat
    {
        public CanvasTransform m_Root = null!;
        public Label m_Amount = null!;
        public Label m_Unit = null!;

        /// <param name="unit">Singular form.</param>
        public void Show(float amount, string unit)
        {
            // Populate passes 0 for values that do not apply, which removes them from the layout.
            m_Root.SceneObject.IsActive = amount > 0;
            m_Amount.Text = StringUtils.FormatNumber(amount, 1, trimTrailingZeros: true);
            // Only exactly 1 takes the singular: 1 gives "second", 1.5 gives "seconds".
            m_Unit.Localize(Units + (amount == 1 ? unit : unit + "s"));
        }
    }
}
