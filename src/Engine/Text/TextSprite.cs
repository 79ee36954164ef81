namespace Marrowick.Engine;

/// <summary>A sprite that texts show by its name, such as a coin before a price.</summary>
public sealed class TextSprite
{
    public string Name = "";

    public Sprite? Sprite;

    /// <summary>Its height in shares of the font size.</summary>
    public float Height = 1.1f;

    /// <summary>How much lower it hangs, in shares of the font size: for texts that raise it.</summary>
    public float Drop;

    /// <summary>Free room after it, in shares of the font size.</summary>
    public float Air;

    /// <summary>In shares of the font size.</summary>
    internal float Width => Live.Exists(Sprite) ? Height * Sprite.Area.Width / Sprite.Area.Height : 0;
}
