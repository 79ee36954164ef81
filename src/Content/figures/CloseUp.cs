using System.Globalization;
using System.Xml.Linq;

namespace Marrowick.Content;

/// <summary>
/// Drawings of a person as they are seen from close by: sharper, and with a contour that stays fine when the figure
/// is shown more than twice as large.
/// </summary>
internal static class CloseUp
{
    /// <summary>What <see cref="ContentBuild.Art"/> adds to the name of the person.</summary>
    public const string Folder = "close-up";

    private const float Density = 3.2f;
    private const string Ink = "#4A2540";

    /// <summary>Of the width that contours have otherwise.</summary>
    private const float Contour = 0.52f;

    /// <summary>What is wider lies under another line, of which it shows only the edges.</summary>
    private const float WidestContour = 5.5f;

    private const float Edges = 2.2f;

    public static IEnumerable<Drawing> Of(IEnumerable<Drawing> drawings) => drawings
        .Where(drawing => !drawing.Name.StartsWith($"{Colouring.Name}-", StringComparison.Ordinal))
        .Select(drawing => drawing with
        {
            Document = Refine(
                drawing.Document, isMouth: drawing.Name.EndsWith("-lips") || drawing.Name.EndsWith("-corner")),
            // Whoever is seen from close by faces the player.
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
