using System.Numerics;

namespace Marrowick.Engine;

/// <summary>A piece of a texture that stands for itself. All its measures but <see cref="Size"/> are pixels.</summary>
public sealed class Sprite : EngineObject
{
    private Picture? m_Picture;
    private List<Sprite>? m_StandIns;

    /// <param name="pivot">
    /// The point that lies on the place of the sprite, from the lower left corner of the area.
    /// </param>
    /// <param name="borders">What keeps its size when the sprite is stretched in nine parts.</param>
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

    /// <summary>In units of the world.</summary>
    public Vector2 Size => Area.Size / PixelsPerUnit;

    /// <summary>The area in shares of the texture.</summary>
    public Rect TexturePoints => new(
        Area.X / Texture.Width, Area.Y / Texture.Height, Area.Width / Texture.Width, Area.Height / Texture.Height);

    /// <summary>The texture stays.</summary>
    public void Destroy()
    {
        MarkGone();
        m_StandIns?.ForEach(static standIn => standIn.Destroy());
    }

    public override string ToString() => Name;

    /// <summary>From now on it looks like the other one, and ends with it.</summary>
    internal void StandInFor(Sprite other)
    {
        (Texture, Area, Pivot) = (other.Texture, other.Area, other.Pivot);
        (PixelsPerUnit, Borders, m_Picture) = (other.PixelsPerUnit, other.Borders, null);
        (other.m_StandIns ??= []).Add(this);
    }

    /// <summary>As the texture was when this was first asked.</summary>
    /// <param name="texturePoint">In shares of the texture.</param>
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
