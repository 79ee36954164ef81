/*
 * Describes an announcement with its texts, link, period and optional tints. Assets are looked up
 * by tag on request.
 */
namespace Marrowick.Game;

public sealed class AnnouncementConfig(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetOptInt("id", 0), parser.GetAssets())
{
    public static readonly Func<DictParser, AnnouncementConfig> Parse = parser => new(parser);

    public readonly string locIdTitle = parser.GetString("locIdTitle");
    public readonly string locIdDescription = parser.GetString("locIdDescription");

    /// <summary>Text id, like the other titles.</summary>
    public readonly string buttonTitle = parser.GetString("locIdButton");

    public readonly string deeplink = parser.GetString("deepLink");
    public readonly DateTime startDate = parser.GetOptDateTimeFromUnixTimeMs("startDate", DateTime.UnixEpoch);
    /// <summary>
    /// Without dates the end lies one millisecond before the start, so no moment falls within the
    /// period. If only the end is given, the period runs from the Unix epoch; if only a later start
    /// is given, it stays empty.
    /// </summary>
    public readonly DateTime endDate =
        parser.GetOptDateTimeFromUnixTimeMs("endDate", DateTime.UnixEpoch.AddMilliseconds(-1));
    public readonly string primaryTint = parser.GetOptString("primaryTint", "");
    public readonly string secondaryTint = parser.GetOptString("secondaryTint", "");

    public AssetInfo? GetBackgroundOverride() => GetAsset("bg", "override");

    public AssetInfo? GetMainImageOverride(string tag) => GetAsset("main_image", tag);
}
