/*
 * Sorts the project's SVG files into atlases by folder and parses them on demand. The constructor
 * groups file names only; Read parses while its result is enumerated, and again on each
 * enumeration. Shared documents, kept under the empty name, are parsed once, on first use.
 */
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Marrowick.Content;

/// <summary>All SVG documents of the project, grouped by atlas.</summary>
internal sealed partial class DrawingDocuments
{
    private readonly ProjectFiles m_Files;
    private readonly Dictionary<string, string[]> m_Atlases;
    private readonly Lazy<XElement[]> m_Shared;

    public DrawingDocuments(ProjectFiles files)
    {
        m_Files = files;
        m_Atlases = files.Find(".svg").GroupBy(NameOf).ToDictionary(group => group.Key, group => group.ToArray());
        m_Shared = new(() => [.. Read("")]);
    }

    public IEnumerable<string> Names => m_Atlases.Keys.Where(name => name != "");

    /// <summary>Gradients and parts for all drawings, from the folder "drawings" beside the features.</summary>
    public IReadOnlyList<XElement> Shared => m_Shared.Value;

    public IEnumerable<XElement> Read(string atlas) => m_Atlases.GetValueOrDefault(atlas, []).Select(Load);

    /// <summary>
    /// "town/drawings" gives "town", and "town/drawings/things" gives "town/things". A folder that
    /// does not match leaves both groups empty, so its files get the empty name and become shared.
    /// </summary>
    private static string NameOf(string file)
    {
        var match = Place().Match(Path.GetDirectoryName(file)!.Replace('\\', '/'));
        var (owner, part) = (match.Groups["owner"].Value, match.Groups["part"].Value);
        return part == "" ? owner : $"{owner}/{part}";
    }

    private XElement Load(string file)
    {
        try
        {
            var document = XElement.Load(m_Files.PathOf(file));
            // DrawingSet reads this annotation to name the file when two parts have the same id.
            document.AddAnnotation(file);
            return document;
        }
        catch (XmlException fault)
        {
            throw new InvalidDataException($"{file} is no SVG document: {fault.Message}", fault);
        }
    }

    [GeneratedRegex("(?<owner>[^/]+)/drawings(/(?<part>[^/]+))?$")]
    private static partial Regex Place();
}
