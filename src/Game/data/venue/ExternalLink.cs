/*
 * Reads a link from a record through Parse, the way in for other classes as the constructor is
 * private. The type text is converted by ParseType.
 */
namespace Marrowick.Game;

/// <summary>Link to an external page, shown as a banner, window or list entry.</summary>
public sealed class ExternalLink : ObjectWithIntId
{
    public static readonly Func<DictParser, ExternalLink> Parse = parser => new ExternalLink(parser);

    public readonly string url;
    public readonly ExternalLinkType type;
    public readonly int order;
    public readonly string? locIdDescription;

    private ExternalLink(DictParser parser) : base(parser.GetInt("id"))
    {
        url = parser.GetString("url");
        type = parser.GetEnum("type", ParseType);
        order = parser.GetInt("order");
        // The one field read as optional, with null as its fallback.
        locIdDescription = parser.GetOptString("locIdDescription", null);
    }

    /// <summary>
    /// The default value is Banner, so ParseType has to name Unknown explicitly.
    /// </summary>
    public enum ExternalLinkType
    {
        Banner,
        Modal,
        Text,
        Unknown,
    }

    /// <summary>
    /// Matching is case-sensitive: "banner" gives Banner, but "Banner" gives Unknown.
    /// </summary>
    private static ExternalLinkType ParseType(string text) => text switch
    {
        "banner" => ExternalLinkType.Banner,
        "modal" => ExternalLinkType.Modal,
        "text" => ExternalLinkType.Text,
        _ => ExternalLinkType.Unknown,
    };
}
