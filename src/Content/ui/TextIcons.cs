using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Icons that stand in texts, by their names without "icon-": <c>&lt;sprite name="coin"&gt;</c>.</summary>
internal static class TextIcons
{
    private const string Prefix = "icon-";

    public static TextSprites Make(Artwork art) => new()
    {
        All =
        [
            .. from sprite in art.Atlas.Sprites
               where sprite.Name.StartsWith(Prefix, StringComparison.Ordinal)
               select new TextSprite { Name = sprite.Name[Prefix.Length..], Sprite = sprite },
        ],
    };
}
