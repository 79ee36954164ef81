using System.Numerics;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Marrowick.Content;

/// <summary>Portrait of a person, assembled from the figure's drawings. Its origin is the centre.</summary>
internal static partial class Portrait
{
    private const string Density = "2.6";

    /// <summary>Frame with rounded corners, as an SVG path.</summary>
    private const string Area = "M-32 -56H32a20 20 0 0 1 20 20V36a20 20 0 0 1 -20 20H-32a20 20 0 0 1 -20 -20V-36a20 20 0 0 1 20 -20Z";

    /// <summary>Height of the neck.</summary>
    private const float Neck = 30;

    private static readonly XNamespace s_Svg = "http://www.w3.org/2000/svg";

    /// <param name="scale">Smaller for people with a tall hat.</param>
    /// <param name="find">
    /// Returns the drawing of a body part of this person, such as "torso"; null if there is none.
    /// </param>
    /// <param name="hairWidth">Width of the hair behind the head.</param>
    public static Drawing Paint(string name, float scale, Func<string, Drawing?> find, float hairWidth = 1)
    {
        var torso = find("torso")!;
        var neck = torso.Joint("neck");
        var parts = new List<XElement>();
        Add("hair-back", neck, hairWidth);
        Add("arm-upper", torso.Joint("shoulder-far"), width: -1, angle: -8);
        Add("torso", default);
        foreach (var part in (string[])["head", "beard", "face"])
            Add(part, neck);
        Add("brow", neck + new Vector2(-9, -60.5f));
        Add("brow", neck + new Vector2(27, -60.5f), width: -0.86f);
        Add("laugh", neck + new Vector2(10, -14));
        Add("hair", neck);
        Add("arm-upper", torso.Joint("shoulder-near"), angle: 8);

        var middle = new Vector2(neck.X + 4, neck.Y) * scale;
        var person = new XElement(s_Svg + "g",
            new XAttribute("transform", $"translate({-middle.X} {Neck - middle.Y}) scale({scale})"), parts);
        var document = new XElement(s_Svg + "svg",
            new XElement(s_Svg + "clipPath",
                new XAttribute("id", "frame"), new XElement(s_Svg + "path", new XAttribute("d", Area))),
            new XElement(s_Svg + "g",
                new XAttribute("id", name), new XAttribute("clip-path", "url(#frame)"), person));
        return new Drawing(name, document, new Dictionary<string, string> { ["density"] = Density });

        void Add(string part, Vector2 place, float width = 1, float angle = 0)
        {
            if (find(part) is not { } drawing)
                return;
            // Makes ids unique, since several drawings share a document.
            var text = Names().Replace(drawing.Document.ToString(), $"$1part-{parts.Count}-");
            parts.Add(new XElement(s_Svg + "g",
                new XAttribute("transform", $"translate({place.X} {place.Y}) rotate({angle}) scale({width} 1)"),
                XElement.Parse(text).Elements()));
        }
    }

    [GeneratedRegex("""(\bid="|url\(#|href="#)""")]
    private static partial Regex Names();
}
