using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>
/// Icons that stand in texts. The game calls them by its own names, <c>&lt;sprite name="coins"&gt;</c>; the others have
/// that of their drawing, without "icon-".
/// </summary>
internal static class TextIcons
{
    private const string Prefix = "icon-";

    /// <summary>The box of the icons in font sizes; none fills all of it.</summary>
    private const float Height = 1.4f;

    /// <summary>Or the contour of a price would touch its icon.</summary>
    private const float Air = 0.14f;

    private static readonly (string Name, string Drawing)[] s_Named =
    [
        ("coins", "icon-coin"),
        ("gems", "icon-pearl"),
        ("energy", "icon-energy"),
        ("hearts", "icon-heart"),
        ("customers", "icon-smile"),
        ("stars_neighborhood1", "star-17"),
        ("advertisement", "icon-play"),
        ("arrow_large", "icon-next"),
    ];

    public static TextSprites Make(Artwork art)
    {
        var named = s_Named.Select(icon => icon.Drawing).ToHashSet();
        var others = from sprite in art.Atlas.Sprites
            where sprite.Name.StartsWith(Prefix, StringComparison.Ordinal) && !named.Contains(sprite.Name)
            select (Name: sprite.Name[Prefix.Length..], Drawing: sprite.Name);
        return new TextSprites
        {
            All = [.. s_Named.Concat(others).Select(icon => Make(icon.Name, art.SpriteOf(icon.Drawing)))],
        };
    }

    private static TextSprite Make(string name, Sprite sprite)
    {
        const float box = 48 / Artwork.PixelsPerUnit;
        return new TextSprite { Name = name, Sprite = sprite, Height = Height * sprite.Size.Y / box, Air = Air };
    }
}
