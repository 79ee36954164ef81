using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>
/// Icons in texts: all drawings of the UI kit whose names begin with "icon-". A text names them without that prefix, or
/// by their data-text: <c>&lt;sprite name="coins"&gt;</c>. The attribute data-drop lowers an icon in the line.
/// </summary>
internal static class TextIcons
{
    private const string Prefix = "icon-";

    /// <summary>Height of the icons' box, relative to the font size; the icons are smaller.</summary>
    private const float Height = 1.4f;

    /// <summary>Margin that keeps the contour of a number away from its icon.</summary>
    private const float Air = 0.14f;

    public static TextSprites Make(Artwork art) => new()
    {
        All =
        [
            .. from sprite in art.Atlas.Sprites
            let name = NameOf(art[sprite.Name])
            where name is not null
            select Make(name, sprite, art[sprite.Name]),
        ],
    };

    private static string? NameOf(Drawing drawing) => drawing.Facts.GetValueOrDefault("text")
        ?? (drawing.Name.StartsWith(Prefix, StringComparison.Ordinal) ? drawing.Name[Prefix.Length..] : null);

    private static TextSprite Make(string name, Sprite sprite, Drawing drawing)
    {
        const float box = 48 / Artwork.PixelsPerUnit;
        return new TextSprite
        {
            Name = name, Sprite = sprite, Height = Height * sprite.Size.Y / box, Air = Air,
            Drop = float.Parse(drawing.Facts.GetValueOrDefault("drop", "0")),
        };
    }
}
