using System.Globalization;
using System.Xml.Linq;

namespace Marrowick.Content;

/// <summary>
/// Close-up drawings of a person or an icon: sharper, with a contour that stays thin when it is shown at about double size
/// or more.
/// </summary>
internal static class CloseUp
{
    /// <summary>Suffix of the person's name for <see cref="ContentBuild.Art"/>.</summary>
    public const string Folder = "close-up";

    /// <summary>Data attribute of a small drawing that has a close-up with the suffix <see cref="Large"/>.</summary>
    public const string Fact = "large";

    public const string Large = "-large";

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

    /// <summary>Adds the close-ups of icons that some windows show enlarged.</summary>
    public static IEnumerable<Drawing> AddTo(Drawing drawing) => !drawing.Facts.ContainsKey(Fact) ? [drawing] :
    [
        drawing,
        new Drawing(drawing.Name + Large, Refine(drawing.Document, isMouth: false), new Dictionary<string, string>
        {
            ["density"] = Density.ToString(CultureInfo.InvariantCulture),
        }),
    ];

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
        RefineCurls(refined);
        return refined;
    }

    /// <summary>Curls have no lines: their contour is the edge of a larger ellipse behind them.</summary>
    private static void RefineCurls(XElement drawing)
    {
        var curls = drawing.Descendants().Where(shape => shape.Name.LocalName == "ellipse")
            .ToLookup(shape => ((string?)shape.Attribute("cx"), (string?)shape.Attribute("cy")));
        foreach (var (back, front) in curls.SelectMany(same => same.Zip(same.Skip(1))))
        {
            if ((string?)back.Attribute("fill") != Ink || (string?)front.Attribute("fill") == Ink)
                continue;
            foreach (var radius in new[] { "rx", "ry" })
            {
                var (outer, inner) = ((float)back.Attribute(radius)!, (float)front.Attribute(radius)!);
                if (outer > inner && outer - inner < WidestContour)
                    back.SetAttributeValue(radius, inner + (outer - inner) * Contour);
            }
        }
    }
}
