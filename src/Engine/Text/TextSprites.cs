namespace Marrowick.Engine;

/// <summary>
/// The sprites that all texts share: <c>&lt;sprite name="coins"&gt;</c>. There is one set, built in under its own name.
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
