/*
 * Reads one SVG document and makes a self-contained drawing of each named top-level group. Load
 * and Parse index the named elements on top of those of an optional shared sheet, which must
 * therefore be loaded first. Drawings then collects for each group the parts it refers to,
 * directly or through other parts, and is computed anew on each enumeration.
 */
using System.Globalization;
using System.Xml.Linq;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>
/// An SVG document whose named groups are drawings, each around an origin of its own. They may use each other and what
/// the shared sheet holds. What a drawing tells about itself stands in its data- attributes; those of the document hold
/// for all of its drawings.
/// </summary>
internal sealed class DrawingSheet
{
    private static readonly XNamespace s_Svg = "http://www.w3.org/2000/svg";
    private static readonly XName s_Link = XName.Get("href", "http://www.w3.org/1999/xlink");

    private readonly Dictionary<string, XElement> m_Parts;
    private readonly XElement m_Root;

    private DrawingSheet(XElement root, DrawingSheet? shared)
    {
        m_Root = root;
        // A copy, so that the names added below do not get into the shared sheet. An element of
        // this document replaces a shared one with the same id.
        m_Parts = shared is null ? [] : new Dictionary<string, XElement>(shared.m_Parts);
        foreach (var part in Named(root))
            m_Parts[part.Attribute("id")!.Value] = part;
    }

    public IEnumerable<Drawing> Drawings =>
        Named(m_Root).Where(part => part.Name == s_Svg + "g").Select(MakeDrawing);

    public static DrawingSheet Load(string file, DrawingSheet? shared = null) => Parse(File.ReadAllText(file), shared);

    public static DrawingSheet Parse(string text, DrawingSheet? shared = null) => new(XElement.Parse(text), shared);

    private static IEnumerable<XElement> Named(XElement root) =>
        root.Elements().Where(part => part.Attribute("id") is not null);

    /// <summary>
    /// The group and its parts already have a parent, so LINQ to XML copies them into the new
    /// document and leaves the source as it was.
    /// </summary>
    private Drawing MakeDrawing(XElement group)
    {
        var name = group.Attribute("id")!.Value;
        var needed = new Dictionary<string, XElement>();
        FindNeeded(group, needed);
        // Contours are round wherever they end or turn.
        var document = new XElement(s_Svg + "svg",
            new XElement(s_Svg + "defs", needed.OrderBy(part => part.Key, StringComparer.Ordinal).Select(part => part.Value)),
            new XElement(s_Svg + "g", new XAttribute("stroke-linejoin", "round"), new XAttribute("stroke-linecap", "round"),
                group));
        // The group's attributes follow those of the document, and the last value of a name is
        // kept, so the group overrides the document.
        var facts = m_Root.Attributes().Concat(group.Attributes())
            .Where(fact => fact.Name.LocalName.StartsWith("data-", StringComparison.Ordinal))
            .GroupBy(fact => fact.Name.LocalName["data-".Length..], fact => fact.Value)
            .ToDictionary(fact => fact.Key, fact => fact.Last());
        return new Drawing(name, document, facts);
    }

    private void FindNeeded(XElement part, Dictionary<string, XElement> needed)
    {
        foreach (var name in part.DescendantsAndSelf().Attributes().SelectMany(NamesIn))
        {
            // A name that is in neither sheet is passed over without an error; its reference stays
            // in the drawing.
            if (needed.ContainsKey(name) || !m_Parts.TryGetValue(name, out var found))
                continue;
            // Recorded before descending, which ends the recursion when parts refer to each other
            // in a circle.
            needed[name] = found;
            FindNeeded(found, needed);
        }
    }

    /// <summary>
    /// Yields "leaf" for xlink:href="#leaf" and for an attribute whose whole value is "url(#leaf)",
    /// and nothing for other attributes.
    /// </summary>
    private static IEnumerable<string> NamesIn(XAttribute attribute)
    {
        var value = attribute.Value;
        if (attribute.Name == s_Link && value.StartsWith('#'))
            yield return value[1..];
        else if (value.StartsWith("url(#", StringComparison.Ordinal))
            yield return value["url(#".Length..^1];
    }
}
