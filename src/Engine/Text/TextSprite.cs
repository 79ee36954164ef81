namespace Marrowick.Engine;

/// <summary>An inline sprite, such as a coin before a price.</summary>
public sealed class TextSprite
{
    public string Name = "";

    public Sprite? Sprite;

    /// <summary>Height as a fraction of the font size.</summary>
    public float Height = 1.1f;

    /// <summary>Lowers the sprite by a fraction of the font size, for texts that raise it.</summary>
    public float Drop;

    /// <summary>Space behind it, as a fraction of the font size.</summary>
    public float Air;

    /// <summary>As a fraction of the font size.</summary>
    internal float Width => Live.Exists(Sprite) ? Height * Sprite.Area.Width / Sprite.Area.Height : 0;
}
