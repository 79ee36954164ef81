/*
 * Picks the prefab and skin of a treat. The prefab depends on the selected chapter and venue, with
 * a default where no override matches. The skin depends on rarity and on the player's level of the
 * stand's output supply.
 */
namespace Marrowick.Game;

/// <summary>Assets of a treat, on its stand and on the table.</summary>
internal static class PlacementBonusAssets
{
    private static readonly AssetPath s_DefaultCustomerStationBonusPath =
        new("bundle_venue_5_binding", "v5_table_bonus");

    private static readonly ChapterAssetPathMapping[] s_CustomerStationBonusOverrides =
    [
        new(5, 503, "bundle_venue_5_del_november_2020_binding", "v5_nov2020_table_bonus"),
        .. Enumerable.Range(1, 4).Select(static chapter => Of(40, chapter)),
        .. Enumerable.Range(1, 4).Select(static chapter => Of(53, chapter)),
    ];

    public static AssetPath GetBonusPrefabPath()
    {
        var chapter = LevelSelectionController.Instance.SelectedChapter;
        // Without a selected chapter the id comparison is false and ends the test, so venueId
        // isn't read from null.
        var index = Array.FindIndex(
            s_CustomerStationBonusOverrides,
            own => own.m_ChapterNumber == chapter?.id && own.m_VenueNumber == chapter.venueId);
        return index < 0 ? s_DefaultCustomerStationBonusPath : s_CustomerStationBonusOverrides[index].m_AssetPath;
    }

    public static string? GetSkinForCustomerBonusItem(GameEntity generator, bool rare)
    {
        var looks = generator.customerPlacementBonusGenerator;
        if (rare)
            return looks.itemRareSkin;
        // Levels start at 1 and the list at 0, so level 2 takes the second skin. Level 0 or one
        // beyond the list gives null.
        return StationUtils.GetSupplyForStationOutputOrAssert(generator) is { } output
            ? looks.itemUpgradeSkins.ElementAtOrDefault(PlayerDataController.Instance.GetSupplyLevel(output.id) - 1)
            : null;
    }

    /// <summary>
    /// The chapter serves just as a key: Of(40, 2) and Of(40, 3) both lead to v40_table_bonus.
    /// </summary>
    private static ChapterAssetPathMapping Of(int venue, int chapter) =>
        new(venue, chapter, $"bundle_venue_{venue}_binding", $"v{venue}_table_bonus");
}
