using System.Text.RegularExpressions;
using System.Xml.Linq;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>
/// Alternative outfit for a guest, as a skin of the figure: recoloured drawings of torso, arms and legs. A drawing of
/// the outfit's own, such as "storm-bruno-torso", takes the place of the recoloured one.
/// </summary>
/// <param name="Name">Name in the guest's table row.</param>
internal sealed partial record GuestClothes(string Name, Tones Top, Tones Legs)
{
    /// <summary>Colours of contours, shadows and highlights, which all outfits share.</summary>
    private static readonly string[] s_Common = ["#4A2540", "#7A3B5E", "#FFFFFF"];

    public string NameOf(string drawing) => $"{Name}-{drawing}";

    /// <param name="drawings">May include drawings of other people.</param>
    public IEnumerable<Drawing> Sew(BodyLook look, Drawing[] drawings)
    {
        foreach (var drawing in drawings)
        {
            if (!drawing.Name.StartsWith($"{look.Name}-", StringComparison.Ordinal)
                || Array.Exists(drawings, own => own.Name == NameOf(drawing.Name))
                || ClothOf(drawing.Name[(look.Name.Length + 1)..]) is not { } cloth)
                continue;
            string[] kept = [.. s_Common, look.Skin.Fill, look.Skin.Shade, look.Skin.Cheek];
            var text = Colours().Replace(drawing.Document.ToString(), colour =>
                kept.Contains(colour.Value) ? colour.Value : cloth.Take(colour.Value));
            yield return drawing with { Name = NameOf(drawing.Name), Document = XElement.Parse(text) };
        }
    }

    /// <summary>Leaves everything that the outfit does not cover unchanged.</summary>
    public void AddTo(SkeletonData figure, Artwork art)
    {
        var skin = new SkeletonSkin { Name = Name };
        foreach (var picture in figure.Skins[0].Pictures)
        {
            if (art.Has(NameOf(picture.Sprite!.Name)))
                skin.Set(picture.With(art.SpriteOf(NameOf(picture.Sprite.Name))));
        }
        figure.Skins.Add(skin);
    }

    private Tones? ClothOf(string part) => part.Split('-')[0] switch
    {
        "torso" or "arm" or "lap" => Top,
        "leg" => Legs,
        _ => null,
    };

    [GeneratedRegex("#[0-9A-F]{6}")]
    private static partial Regex Colours();
}
