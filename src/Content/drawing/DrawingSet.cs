/*
 * Cuts SVG documents into drawings that stand alone. The constructor indexes the named top-level
 * elements of its own and the shared documents in one table. Enumerating Drawings then wraps each
 * named top-level group of its own documents, together with the parts it refers to, and passes it
 * through CloseUp.AddTo.
 */
using System.Xml.Linq;

namespace Marrowick.Content;

/// <summary>
/// SVG documents whose named groups are drawings, each with its own origin. Groups may use each other and named parts
/// of the shared documents. Data attributes of a document apply to all of its drawings.
/// </summary>
internal sealed class DrawingSet
{
    private static readonly XNamespace s_Svg = "http://www.w3.org/2000/svg";
    private static readonly XName s_Link = XName.Get("href", "http://www.w3.org/1999/xlink");

    private readonly Dictionary<string, XElement> m_Parts;
    private readonly XElement[] m_Documents;

    public DrawingSet(IEnumerable<XElement> documents, IEnumerable<XElement> shared)
    {
        m_Documents = [.. documents];
        m_Parts = [];
        foreach (var part in m_Documents.Concat(shared).SelectMany(document => document.Elements()))
        {
            // One table serves all documents, so an id that occurs twice is an error even if one
            // of the two is shared.
            if (part.Attribute("id")?.Value is { } name && !m_Parts.TryAdd(name, part))
                throw new InvalidDataException($"{name} is drawn in {FileOf(m_Parts[name])} and in {FileOf(part)}.");
        }
    }

    public IEnumerable<Drawing> Drawings =>
        from document in m_Documents
        from part in document.Elements(s_Svg + "g")
        where part.Attribute("id") is not null
        from drawing in CloseUp.AddTo(MakeDrawing(document, part))
        select drawing;

    private static string FileOf(XElement part) => part.Parent?.Annotation<string>() ?? "code";

    private Drawing MakeDrawing(XElement document, XElement group)
    {
        var name = group.Attribute("id")!.Value;
        // Sorted, so that the text of the document does not depend on the order of references;
        // DrawingCache uses that text in its key.
        var needed = new SortedDictionary<string, XElement>(StringComparer.Ordinal);
        FindNeeded(name, group, needed);
        // All contours have round joins and caps.
        var alone = new XElement(s_Svg + "svg",
            new XElement(s_Svg + "defs", needed.Values),
            new XElement(s_Svg + "g",
                new XAttribute("stroke-linejoin", "round"), new XAttribute("stroke-linecap", "round"), group));
        // Attributes of the group come last and win: data-density="3" on the group beats
        // data-density="2" on the document.
        var facts = document.Attributes().Concat(group.Attributes())
            .Where(fact => fact.Name.LocalName.StartsWith("data-", StringComparison.Ordinal))
            .GroupBy(fact => fact.Name.LocalName["data-".Length..], fact => fact.Value)
            .ToDictionary(fact => fact.Key, fact => fact.Last());
        return new Drawing(name, alone, facts);
    }

    private void FindNeeded(string drawing, XElement part, SortedDictionary<string, XElement> needed)
    {
        // Names defined inside the part travel with it and need no entry in the table.
        var own = part.Descendants().Select(inner => (string?)inner.Attribute("id")).ToHashSet();
        foreach (var name in part.Descendants().Attributes().SelectMany(NamesIn).Where(name => !own.Contains(name)))
        {
            if (needed.ContainsKey(name))
                continue;
            // Entered before the recursion, so that parts which refer to each other do not recurse
            // forever.
            needed[name] = m_Parts.GetValueOrDefault(name)
                ?? throw new InvalidDataException($"The drawing {drawing} uses {name}, which is nowhere.");
            FindNeeded(drawing, needed[name], needed);
        }
    }

    /// <summary>
    /// Both xlink:href="#leaf" and fill="url(#leaf)" give "leaf". The url form must be the whole
    /// value, since just its last character is cut off.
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
