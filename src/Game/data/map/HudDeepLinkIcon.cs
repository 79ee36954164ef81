/*
 * Holds the settings of one map icon, read by the constructor from the parser. DoPostProcessing
 * then resolves the placement and tags through the static config and parses the link, so placement
 * and parsedUrl stay null until it has run.
 */
namespace Marrowick.Game;

/// <summary>Icon at the edge of the town map that opens a link.</summary>
public sealed class HudDeepLinkIcon(DictParser parser)
    : ObjectWithIntId(parser.GetInt("id")), IPostProcessableObject<StaticConfig>, IComparable<HudDeepLinkIcon>
{
    public static readonly Func<DictParser, HudDeepLinkIcon> Parse = parser => new(parser);

    public readonly int placementId = parser.GetInt("placementId");
    public readonly string url = parser.GetOptString("url", "");
    public readonly HudType hudType = parser.GetOptEnum("hudType", HudTypeUtils.Parse, HudType.Unknown);
    public readonly string[] tagIds = parser.GetStringArray("tags");

    /// <summary>Assets to download before it appears.</summary>
    public readonly string[] assetRequirementSets = parser.GetStringArray("assetRequirementSets");
    public readonly AssetInfo? icon = parser.GetOptParsedObject("icon", AssetInfo.Parse);
    public readonly AssetInfo? overridePrefab = parser.GetOptParsedObject("overridePrefab", AssetInfo.Parse);

    public Placement? placement { get; private set; }
    public Tag[] tags { get; private set; } = [];
    public DeepLinkManager.ParsedUrl? parsedUrl { get; private set; }

    /// <summary>
    /// A null other yields a null id, which int.CompareTo(object) ranks lowest, so the result is 1.
    /// </summary>
    public int CompareTo(HudDeepLinkIcon? other) => id.CompareTo(other?.id);

    public void DoPostProcessing(StaticConfig staticConfig)
    {
        placement = staticConfig.contentPlacements.GetValueOrDefault(placementId);
        // A missing placement is only logged; tags and link are still set, so readers must expect
        // a null placement.
        if (placement == null)
        {
            DebugUtils.LogError(
                $"Deep link icon with id '{id}' references invalid placement id '{placementId}'!");
        }
        tags = staticConfig.GetTags(tagIds);
        parsedUrl = new DeepLinkManager.ParsedUrl(url);
    }
}
