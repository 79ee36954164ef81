/*
 * Describes a timed episode and answers whether it is running. The period includes its start and
 * excludes its end, and the checks build on one another: the version without a parameter fetches
 * the server's time and passes it to the one that combines the started and expired tests. Image
 * getters look up assets by a fixed tag plus the caller's tag.
 */
namespace Marrowick.Game;

/// <summary>Story told for a limited time, with its own levels and currency.</summary>
public sealed class EpisodeConfig(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetOptInt("id", 0), parser.GetAssets()), IComparable<EpisodeConfig>
{
    public static readonly Func<DictParser, EpisodeConfig> Parse = parser => new(parser);

    public readonly string locIdName = parser.GetString("locIdName");
    public readonly string locIdDescription = parser.GetString("locIdDescription");
    public readonly string locIdHelp = parser.GetString("locIdHelp");
    public readonly string locIdHelp2 = parser.GetString("locIdHelp2");
    public readonly string locIdHelp3 = parser.GetString("locIdHelp3");
    public readonly int currencyId = parser.GetInt("currencyId");
    public readonly int promotedAvatarSetId = parser.GetInt("avatarItemSetId");
    public readonly DateTime startDate = parser.GetDateTimeFromUnixTimeMs("startDate");
    public readonly DateTime endDate = parser.GetDateTimeFromUnixTimeMs("endDate");
    public readonly LevelPath[] levels = parser.GetParsedObjects("levels", LevelPath.Parse);

    /// <summary>
    /// Sorts by start, earliest first, with null before any episode. Two episodes with the same
    /// start compare as 0 even if their ids differ.
    /// </summary>
    public int CompareTo(EpisodeConfig? other) => other is null ? 1 : startDate.CompareTo(other.startDate);

    public bool HasEpisodeStarted(DateTime now) => now >= startDate;

    public bool HasEpisodeExpired(DateTime now) => now >= endDate;

    /// <summary>
    /// For a period from 10:00 to 12:00, 10:00 is active and 12:00 is not. DateTime comparison
    /// ignores the time zone kind, so pass a time on the same basis as the parsed dates.
    /// </summary>
    public bool IsEpisodeActive(DateTime now) => HasEpisodeStarted(now) && !HasEpisodeExpired(now);

    public bool IsEpisodeActive() => IsEpisodeActive(ServerTimeController.Instance.GetServerDateTime());

    public AssetInfo? GetMapHudIcon(string tag) => GetAsset("map_hud_icon", tag);

    public AssetInfo? GetSecretMenuHudIconDisplayPrefab(string tag) =>
        GetAsset("secret_menu_hud_icon_display_prefab", tag);

    public AssetInfo? GetSecretMenuInfoRewardsImage(string tag) => GetAsset("secret_menu_info_rewards_img", tag);

    public AssetInfo? GetSecretMenuInfoRewardsImage2(string tag) => GetAsset("secret_menu_info_rewards_img_2", tag);

    public AssetInfo? GetSecretMenuPreviewMainImage(string tag) => GetAsset("secret_menu_preview_main_image", tag);
}
