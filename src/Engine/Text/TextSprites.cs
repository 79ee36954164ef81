namespace Marrowick.Engine;

/// <summary>
/// Inline sprites for all texts: <c>&lt;sprite name="coins"&gt;</c>. There is one set, a built-in asset with the name
/// of this class.
/// </summary>
public sealed class TextSprites : DataAsset
{
    internal const string AssetName = "TextSprites";

    public TextSprite[] All = [];

    internal TextSprite? Find(ReadOnlySpan<char> name)
    {
        foreach (var sprite in All)
        {
            if (name.Equals(sprite.Name, StringComparison.Ordinal) && Live.Exists(sprite.Sprite))
                return sprite;
        }
        return null;
    }
}
