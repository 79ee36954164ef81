using System.Globalization;
using System.Xml.Linq;

namespace Marrowick.Content;

/// <summary>
/// Close-up drawings of a person: sharper, with a contour that stays thin when the figure is shown at more than double
/// size.
/// </summary>
internal static class CloseUp
{
    /// <summary>Suffix of the person's name for <see cref="ContentBuild.Art"/>.</summary>
    public const string Folder = "close-up";

    private const float Density = 3.2f;
    private const string Ink = "#4A2540";

    /// <summary>Width of contours relative to normal drawings.</summary>
    private const float Contour = 0.52f;

    /// <summary>
    /// Wider lines are not contours: they lie under another line that leaves only their edges visible.
    /// </summary>
    private const float WidestContour = 5.5f;

    private const float Edges = 2.2f;

    public static IEnumerable<Drawing> Of(IEnumerable<Drawing> drawings) => drawings
        .Where(drawing => !Colouring.IsRecoloured(drawing.Name))
        .Select(drawing => drawing with
        {
            Document = Refine(
                drawing.Document, isMouth: drawing.Name.EndsWith("-lips") || drawing.Name.EndsWith("-corner")),
            // Close-ups only show people from the front.
            Facts = drawing.Name.EndsWith("-b") || drawing.Name.EndsWith("-side")
                ? drawing.Facts
                : new Dictionary<string, string>(drawing.Facts)
                {
                    ["density"] = Density.ToString(CultureInfo.InvariantCulture),
                },
        });

    private static XElement Refine(XElement document, bool isMouth)
    {
        var refined = new XElement(document);
        foreach (var line in refined.Descendants())
        {
            if (line.Attribute("stroke-width") is not { } width || (string?)line.Attribute("stroke") != Ink && !isMouth)
                continue;
            var usual = float.Parse(width.Value, CultureInfo.InvariantCulture);
            var fine = usual > WidestContour ? usual - Edges : usual * Contour;
            width.Value = fine.ToString(CultureInfo.InvariantCulture);
        }
        return refined;
    }
}
