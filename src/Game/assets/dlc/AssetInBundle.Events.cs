/*
 * Builds tables from venue ids to atlas paths, once, when the class is initialised. EventLooks and
 * EpisodeLooks list look names such as 2_del_march_2020, and PathsOf turns each into a path with
 * ArtOf or StoreArtOf. The art table and the store table of a pair come from the same list, so
 * equal indexes mean the same look, and both atlases of a look share one bundle. The initialisers
 * read no static field of AssetInBundle, so they do not depend on the order in which its fields
 * are filled.
 */
namespace Marrowick.Game;

/// <summary>Appearances of venues during events or episodes, each in its own bundle.</summary>
public static partial class AssetInBundle
{
    /// <summary>Atlases for events by venue id.</summary>
    public static readonly Dictionary<int, AssetPath[]> kNIPEventSpriteAtlases = PathsOf(EventLooks(), ArtOf);

    /// <summary>Store atlases for events by venue id.</summary>
    public static readonly Dictionary<int, AssetPath[]> kNIPEventVenueStoreSpriteAtlases =
        PathsOf(EventLooks(), StoreArtOf);

    /// <summary>Atlases for episodes by venue id.</summary>
    public static readonly Dictionary<int, AssetPath[]> kEpisodeLevelVenueSpriteAtlases =
        PathsOf(EpisodeLooks(), ArtOf);

    /// <summary>Store atlases for episodes by venue id.</summary>
    public static readonly Dictionary<int, AssetPath[]> kEpisodeLevelVenueStoreSpriteAtlases =
        PathsOf(EpisodeLooks(), StoreArtOf);

    /// <summary>
    /// The plain look comes first and the dated ones follow, so venue 1 starts with 1_nip1 and
    /// 1_nip1_august_2020.
    /// </summary>
    private static Dictionary<int, string[]> EventLooks() => new()
    {
        [1] = ["1_nip1", .. Looks(
            "1_nip1", "august_2020 december_2020 june_2020 march_2020 october_2020 valentines winter march_2021 "
            + "may_2021 june_2021 august_2021 october_2021 december_2021", firstMonth: 2)],
        [2] = ["2_nip1", .. Looks(
            "2_nip1", "april_2020 august_2020 december_2020 january_2021 july_2020 june_2020 september_2020 "
            + "valentines winter april_2021 july_2021 september_2021 november_2021", firstMonth: 1), "2_del_october_2020"],
        [3] = ["3_nip2", .. Looks("3_nip2", "april_2021 july_2021 september_2021 november_2021", firstMonth: 1)],
        [4] = ["4_nip2", .. Looks(
            "4_nip2", "may_2021 june_2021 august_2021 october_2021 december_2021", firstMonth: 2)],
        [5] = ["5_nip2"],
    };

    /// <summary>
    /// An id without looks, such as 4, has no key, and indexing the tables with it throws.
    /// </summary>
    private static Dictionary<int, string[]> EpisodeLooks() => new()
    {
        [1] = ["1_del_april_2020", "1_del_may_2020", "1_del_september_2020"],
        [2] = ["2_del_march_2020", "2_del_october_2020"],
        [3] = ["3_del_july_2020", "3_nip2", "3_del_june_2021"],
        [5] = ["5_del_june_2020", "5_del_november_2020", "5_del_march_2021", "5_del_june_2021"],
        [6] = ["6_del_december_2020"],
        [7] = ["7_del_february_2021"],
        [100] = ["100_del_january_2021", "100_del_june_2021"],
    };

    /// <param name="firstMonth">
    /// First month of the events that took place every two months from 2022 to mid-2025.
    /// </param>
    private static IEnumerable<string> Looks(string venue, string occasions, int firstMonth)
    {
        // Zero-based, hence month - 1 below. The spelling becomes part of bundle names.
        string[] months =
        [
            "january", "february", "march", "april", "may", "june", "july", "august", "september", "october",
            "november", "december",
        ];
        // Only the parity of firstMonth counts. With 2, the years 2022 to 2024 give six even
        // months each and 2025 gives february, april and june: 21 occasions, starting with
        // february_2022.
        var later = from year in Enumerable.Range(2022, 4)
            from month in Enumerable.Range(1, year == 2025 ? 6 : 12)
            where month % 2 == firstMonth % 2
            select $"{months[month - 1]}_{year}";
        // Occasions must be separated by exactly one space, since Split would turn a second one
        // into an empty occasion.
        return occasions.Split(' ').Concat(later).Select(occasion => $"{venue}_{occasion}");
    }

    private static Dictionary<int, AssetPath[]> PathsOf(
        Dictionary<int, string[]> looks, Converter<string, AssetPath> convert) =>
        looks.ToDictionary(static venue => venue.Key, venue => Array.ConvertAll(venue.Value, convert));

    private static AssetPath ArtOf(string look) => new($"bundle_venue_{look}_art", $"venue_{look}_art_atlas");

    /// <summary>
    /// A look of two parts, such as 1_nip1, gives store_sprites_atlas_v1_nip1. A longer one, such
    /// as 1_nip1_winter, gives store_1_nip1_winter_art_atlas.
    /// </summary>
    private static AssetPath StoreArtOf(string look) => new(
        $"bundle_venue_{look}_art",
        look.Split('_').Length == 2 ? $"store_sprites_atlas_v{look}" : $"store_{look}_art_atlas");
}
