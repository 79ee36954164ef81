using System.Text.RegularExpressions;
using System.Xml.Linq;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Second colouring of a guest: recoloured copies of all drawings, as a second skin of the figure.</summary>
internal sealed partial class Colouring(BodyLook look, Skin skin, params (string From, string To)[] swaps)
{
    public const string Name = "second";

    private readonly Dictionary<string, string> m_Swaps = new(swaps.ToDictionary())
    {
        [look.Skin.Fill] = skin.Fill, [look.Skin.Shade] = skin.Shade, [look.Skin.Cheek] = skin.Cheek,
    };

    public BodyLook Look => look;

    /// <param name="drawings">May include drawings of other people.</param>
    public IEnumerable<Drawing> Repaint(IEnumerable<Drawing> drawings) =>
        from drawing in drawings
        where drawing.Name.StartsWith($"{look.Name}-", StringComparison.Ordinal)
        let text = Colours().Replace(drawing.Document.ToString(), Swap)
        select drawing with { Name = $"{Name}-{drawing.Name}", Document = XElement.Parse(text) };

    public void AddTo(SkeletonData figure, Artwork art)
    {
        var second = new SkeletonSkin { Name = Name };
        foreach (var picture in figure.Skins[0].Pictures)
            second.Set(picture.With(art.SpriteOf($"{Name}-{picture.Sprite!.Name}")));
        figure.Skins.Add(second);
    }

    private string Swap(Match colour) => m_Swaps.GetValueOrDefault(colour.Value, colour.Value);

    [GeneratedRegex("#[0-9A-F]{6}")]
    private static partial Regex Colours();
}
