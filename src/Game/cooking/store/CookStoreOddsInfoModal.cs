/*
 * Shows the odds of a supply or station box, depending on the mode. Open pushes the window and has
 * Populate set the texts and banner, create one display for each candidate and lay them out. A
 * candidate's probability is its share of the total weight, and its icon is that of the level
 * after the player's current one. The candidates come from the offer held by the open
 * CookingStore, so without a store or an offer the list stays empty.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lists the possible prizes of a surprise box in the cooking store, the most likely first.</summary>
public sealed class CookStoreOddsInfoModal : PlainWindow
{
    private const float LargestScale = 1.9f;

    [Authored] internal Label m_ModalMessage = null!;
    [Authored] internal Label m_ModalTitle = null!;
    [Authored] internal Image m_BannerImg = null!;
    [Authored] internal CanvasTransform m_UpgradesContainer = null!;
    [Authored] internal SceneObject m_OddsInfoDisplayPrefab = null!;
    [Authored] internal Colour m_BannerImgColor_Supplies;
    [Authored] internal Colour m_BannerImgColor_Stations;

    public enum Mode
    {
        SupplyMysteryBoxOdds = 0,
        StationMysteryBoxOdds = 1,
    }

    private static StaticConfigController Config => StaticConfigController.Instance;

    public static void Open(Mode mode, ChapterPath chapter) =>
        SceneUtils.PushAndFill<CookStoreOddsInfoModal>(
            ScenePaths.kCookStoreOddsInfoModal, modal => modal.Populate(mode, chapter));

    /// <summary>
    /// At level 2 the icon of level 3 is used. If that level or its icon does not exist, the first
    /// level's icon stands in, and an unknown id gives null.
    /// </summary>
    public static AssetInfo? GetSupplyUpgradeIcon(int supplyId, int currentLevel)
    {
        var supply = Config.GetSupplyById(supplyId);
        return supply?.GetLevel(currentLevel + 1)?.storeIcon ?? supply?.GetFirstLevel()?.storeIcon;
    }

    public static AssetInfo? GetStationUpgradeIcon(int stationId, int currentLevel)
    {
        var station = Config.GetStationById(stationId);
        return station?.GetLevel(currentLevel + 1)?.storeIcon ?? station?.GetFirstLevel()?.storeIcon;
    }

    public void Populate(Mode mode, ChapterPath chapter)
    {
        var isStation = mode == Mode.StationMysteryBoxOdds;
        // Yields keys such as cooking-store:odds-info-modal:station-box-title.
        var texts = $"cooking-store:odds-info-modal:{(isStation ? "station" : "supply")}-box";
        m_BannerImg.Colour = isStation ? m_BannerImgColor_Stations : m_BannerImgColor_Supplies;
        m_ModalTitle.Localize($"{texts}-title");
        m_ModalMessage.Localize($"{texts}-message");
        LayoutOddsInfoDisplays(CreateOddsInfoDisplays(mode, chapter));
    }

    public List<CookStoreOddsInfoDisplay> CreateOddsInfoDisplays(Mode mode, ChapterPath chapter)
    {
        var store = CookingStore.Instance;
        var offer = store == null ? null : store.StoreResponse;
        var candidates = mode == Mode.StationMysteryBoxOdds ? offer?.StationUpgradeWeights : offer?.SupplyUpgradeWeights;
        // Removes the entries of an earlier call, which would otherwise stay beside the new ones.
        m_UpgradesContainer.SceneObject.DetachAndDestroyChildren();
        // Weights of 3 and 1 give a total of 4 and chances of 0.75 and 0.25. The minimum of 1
        // avoids a division by zero when the weights add up to nothing.
        var total = Math.Max((candidates ?? []).Sum(static candidate => candidate.weight), 1);
        // The sort is stable, so candidates of equal weight keep the order of the offer.
        return [.. (candidates ?? []).OrderByDescending(static candidate => candidate.weight).Select(Make)];

        CookStoreOddsInfoDisplay Make(WeightedPlayerUpgrade candidate)
        {
            var copy = m_OddsInfoDisplayPrefab.CopyUnder(m_UpgradesContainer.SceneObject);
            var display = copy.GetComponent<CookStoreOddsInfoDisplay>()!;
            display.Populate(FindIcon(candidate.upgrade?.id ?? 0), (float)candidate.weight / total);
            return display;
        }

        AssetInfo? FindIcon(int id) => mode == Mode.StationMysteryBoxOdds
            ? GetStationUpgradeIcon(
                id, PlayerDataController.Instance.GetStationLevel(id, Station.FIRST_LEVEL, chapter.venueId))
            : GetSupplyUpgradeIcon(id, PlayerDataController.Instance.GetSupplyLevel(id, inVenue: chapter.venueId));
    }

    /// <summary>
    /// Arranges the displays in centred rows of equal length. Those without room are hidden; a few are enlarged.
    /// </summary>
    public void LayoutOddsInfoDisplays(List<CookStoreOddsInfoDisplay> displays)
    {
        if (displays.Count == 0)
            return;
        // The first display sets the cell size for the whole grid.
        var (area, size) = (m_UpgradesContainer.Rect.Size, displays[0].RootRect.Rect.Size);
        var (columns, rows) = (Math.Max((int)(area.X / size.X), 1), Math.Max((int)(area.Y / size.Y), 1));
        var shown = Math.Min(displays.Count, columns * rows);
        var usedRows = (shown + columns - 1) / columns;
        // Both divisions round up. With room for 4 columns, 5 displays need (5 + 3) / 4 = 2 rows
        // and get (5 + 1) / 2 = 3 per row, which makes rows of 3 and 2 instead of 4 and 1.
        var perRow = (shown + usedRows - 1) / usedRows;
        foreach (var (i, display) in displays.Index())
        {
            display.SceneObject.IsActive = i < shown;
            // The last row may be shorter and is centred by its own count. With 5 displays at 3
            // per row, index 4 is in row 1, which holds 5 - 3 = 2.
            var (row, inRow) = (i / perRow, Math.Min(perRow, shown - i / perRow * perRow));
            display.RootRect.AnchoredPosition = new Vector2(
                Math.Max(area.X - size.X * inRow, 0) / 2 + i % perRow * size.X,
                -Math.Max(area.Y - size.Y * usedRows, 0) / 2 - row * size.Y);
        }
        // The tighter direction limits the enlargement. In an area of 600 by 400 with cells of 100
        // by 100, five displays in one row give 600 / 500 = 1.2, while two would give 3 and are
        // held at LargestScale. The scale never falls below 1.
        var scale = Math.Min(area.X / (size.X * perRow), area.Y / (size.Y * usedRows));
        m_UpgradesContainer.LocalScale = new Vector3(Math.Clamp(scale, 1, LargestScale));
    }
}
