using System.Xml.Linq;

namespace Marrowick.Content;

/// <summary>Catalogue of everything that can be built in town.</summary>
internal sealed class CatalogContent() : FeatureContent("catalog")
{
    /// <summary>Things on the banners, which use them as "town-" and their name.</summary>
    private static readonly (string Atlas, string[] Names)[] s_Things =
    [
        ("town", ["townhouse-butter", "townhouse-rose", "townhouse-mint", "tree", "tree-blossom", "bush", "pine", "sailing-boat"]),
        ("town/old-town", ["fountain-teapot", "potted-palm-gold"]),
        ("town/harbour", ["regatta-cup-gold", "statue-golden_fish"]),
        ("town/hall", ["hall-base-winter", "hall-middle-winter", "hall-top-winter", "hall-yard-winter"]),
        ("town/winter", ["lights-long"]),
    ];

    public override void Add(ContentBuild build) => new CatalogScene(build, build.Art(Name)).Add();

    public override IEnumerable<Drawing> Draw(DrawingSource source) => source.Read(
        from atlas in s_Things
        from name in atlas.Names
        select MakePart($"town-{name}", source.Find(atlas.Atlas, name)));

    /// <summary>Returns a document in which the drawing is a part for others.</summary>
    private static XElement MakePart(string name, Drawing drawing)
    {
        XNamespace svg = "http://www.w3.org/2000/svg";
        return new XElement(svg + "svg", new XElement(
            svg + "symbol", new XAttribute("id", name), new XAttribute("overflow", "visible"), drawing.Document.Elements()));
    }
}
