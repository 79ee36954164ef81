using System.Text.RegularExpressions;
using System.Xml.Linq;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>
/// Other people who resemble a guest: recoloured copies of the guest's drawings, as further skins of the figure.
/// </summary>
/// <param name="own">
/// Colours of the guest, such as hair, jacket and trousers, each followed by its shades: "#F9B748 #D97A1F".
/// </param>
/// <param name="others">Skin and new colours of each person, in the same order. Shades follow from them.</param>
internal sealed partial class Colouring(BodyLook look, string[] own, params (Skin Skin, string[] Colours)[] others)
{
    /// <summary>Skin of the person who stands for the guest's kind in town.</summary>
    public const string Second = "second";

    private static readonly string[] s_Names = [Second, "third", "fourth", "fifth", "sixth", "seventh"];

    /// <summary>Names of the skins.</summary>
    public string[] Names => s_Names[..others.Length];

    public static bool IsRecoloured(string drawing) => s_Names.Contains(drawing.Split('-')[0]);

    /// <summary>Skips drawings without any of these colours.</summary>
    /// <param name="drawings">May include drawings of other people.</param>
    public IEnumerable<Drawing> Repaint(IReadOnlyCollection<Drawing> drawings)
    {
        foreach (var (i, (skin, colours)) in others.Index())
        {
            var swaps = new Dictionary<string, string>
            {
                [look.Skin.Fill] = skin.Fill, [look.Skin.Shade] = skin.Shade, [look.Skin.Cheek] = skin.Cheek,
            };
            foreach (var (group, colour) in own.Zip(colours))
            {
                var shades = group.Split(' ');
                foreach (var shade in shades)
                    swaps[shade] = Tones.Shade(colour, shades[0], shade);
            }
            foreach (var drawing in drawings)
            {
                var text = drawing.Document.ToString();
                var painted = Colours().Replace(text, found => swaps.GetValueOrDefault(found.Value, found.Value));
                if (!drawing.Name.StartsWith($"{look.Name}-", StringComparison.Ordinal) || painted == text)
                    continue;
                yield return drawing with { Name = $"{s_Names[i]}-{drawing.Name}", Document = XElement.Parse(painted) };
            }
        }
    }

    public void AddTo(SkeletonData figure, Artwork art)
    {
        foreach (var name in Names)
        {
            var skin = new SkeletonSkin { Name = name };
            foreach (var picture in figure.Skins[0].Pictures)
            {
                if (art.Has($"{name}-{picture.Sprite!.Name}"))
                    skin.Set(picture.With(art.SpriteOf($"{name}-{picture.Sprite.Name}")));
            }
            figure.Skins.Add(skin);
        }
    }

    [GeneratedRegex("#[0-9A-F]{6}")]
    private static partial Regex Colours();
}
