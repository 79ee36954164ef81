using System.Numerics;

namespace Marrowick.Engine;

/// <summary>A rectangular part of a texture. All measures except <see cref="Size"/> are in pixels.</summary>
public sealed class Sprite : EngineObject
{
    private Picture? m_Picture;
    private List<Sprite>? m_StandIns;

    /// <param name="pivot">The point at the sprite's position, from the lower left corner of the area.</param>
    /// <param name="borders">Widths that stay the same when the sprite is stretched as a nine-slice.</param>
    public Sprite(Texture texture, Rect area, Vector2 pivot, float pixelsPerUnit = 100, Edges borders = default)
    {
        Texture = texture;
        Area = area;
        Pivot = pivot;
        PixelsPerUnit = pixelsPerUnit;
        Borders = borders;
    }

    public string Name { get; set; } = "";

    public Texture Texture { get; private set; }

    /// <summary>From the lower left corner of the texture.</summary>
    public Rect Area { get; private set; }

    public Vector2 Pivot { get; private set; }

    public float PixelsPerUnit { get; private set; }

    public Edges Borders { get; private set; }

    /// <summary>In world units.</summary>
    public Vector2 Size => Area.Size / PixelsPerUnit;

    /// <summary>The area as fractions of the texture.</summary>
    public Rect TexturePoints => new(
        Area.X / Texture.Width, Area.Y / Texture.Height, Area.Width / Texture.Width, Area.Height / Texture.Height);

    /// <summary>Does not destroy the texture.</summary>
    public void Destroy()
    {
        MarkGone();
        m_StandIns?.ForEach(static standIn => standIn.Destroy());
    }

    public override string ToString() => Name;

    /// <summary>Takes the looks of another sprite, and is destroyed with it.</summary>
    internal void StandInFor(Sprite other)
    {
        (Texture, Area, Pivot) = (other.Texture, other.Area, other.Pivot);
        (PixelsPerUnit, Borders, m_Picture) = (other.PixelsPerUnit, other.Borders, null);
        (other.m_StandIns ??= []).Add(this);
    }

    /// <summary>Uses a copy of the texture made by the first call.</summary>
    /// <param name="texturePoint">As fractions of the texture.</param>
    internal bool IsOpaqueAt(Vector2 texturePoint)
    {
        if (Texture.IsGone)
            return false;
        m_Picture ??= Texture.Read((int)Area.X, (int)Area.Y, (int)Area.Width, (int)Area.Height);
        var pixel = texturePoint * new Vector2(Texture.Width, Texture.Height) - Area.Min;
        var x = Math.Clamp((int)pixel.X, 0, m_Picture.Width - 1);
        var y = Math.Clamp((int)pixel.Y, 0, m_Picture.Height - 1);
        return m_Picture[x, y].A > byte.MaxValue / 2;
    }
}
