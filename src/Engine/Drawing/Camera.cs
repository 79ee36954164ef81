using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// An eye without perspective that looks along the z axis of its object. Points of the screen are pixels from the lower
/// left corner of the picture, points of the view go from 0 to 1 over what the camera draws; z is in both the distance
/// in front of the camera.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>Half of the height that it shows, in units of the world.</summary>
    public float HalfHeight = 3.75f;

    /// <summary>None: it draws over what is there.</summary>
    public Colour? Background = Colour.Black;

    /// <summary>The object layers that it sees.</summary>
    public LayerMask Layers = LayerMask.Everything;

    /// <summary>What lies further in front of it is not seen. None: it sees everything.</summary>
    public float? Reach;

    /// <summary>Cameras with a higher number draw later.</summary>
    public int Depth;

    /// <summary>The part of the picture that it fills, in shares of it.</summary>
    public Rect Viewport = new(0, 0, 1, 1);

    /// <summary>
    /// What lies further this way is covered by the rest of its sorting layer and order. None: what is further from the
    /// camera.
    /// </summary>
    public Vector3? SortingAxis;

    /// <summary>
    /// It draws on this texture, before the cameras that draw for the window. Its pixels are multiplied with their
    /// alpha, as always; an image shows them, and <see cref="Texture.Copy"/> keeps them.
    /// </summary>
    public Texture? Target;

    /// <summary>
    /// What it sees is drawn through this material as one picture, which costs a frame some time. None: directly.
    /// </summary>
    public Material? Effect;

    private Texture? m_Unchanged;

    /// <summary>Width by height of what it shows; follows the window or the target.</summary>
    public float Aspect => Area.Height > 0 ? Area.Width / Area.Height : 1;

    internal View View => new(FromWorld, Area, Background) { Target = Target };

    /// <summary>For what the effect is to change: as large as the area, made anew when that has changed.</summary>
    internal Texture Unchanged
    {
        get
        {
            var (width, height) = ((int)MathF.Ceiling(Area.Width), (int)MathF.Ceiling(Area.Height));
            if (m_Unchanged != null && (m_Unchanged.Width, m_Unchanged.Height) == (width, height))
                return m_Unchanged;
            DropUnchanged();
            return m_Unchanged = new Texture(width, height);
        }
    }

    /// <summary>Pixels of the picture.</summary>
    internal Rect Area
    {
        get
        {
            var (width, height) = Target is null ? SceneObject.Host.Display.Size : (Target.Width, Target.Height);
            return new Rect(Viewport.X * width, Viewport.Y * height, Viewport.Width * width, Viewport.Height * height);
        }
    }

    private Matrix4x4 FromWorld
    {
        get
        {
            // The scale of the object does not count: it must not change what is seen.
            var right = Transform.DirectionToWorld(Vector3.UnitX) / (HalfHeight * Aspect);
            var up = Transform.DirectionToWorld(Vector3.UnitY) / HalfHeight;
            var ahead = Transform.DirectionToWorld(Vector3.UnitZ);
            var eye = Transform.Position;
            return new Matrix4x4(
                right.X, up.X, ahead.X, 0,
                right.Y, up.Y, ahead.Y, 0,
                right.Z, up.Z, ahead.Z, 0,
                -Vector3.Dot(eye, right), -Vector3.Dot(eye, up), -Vector3.Dot(eye, ahead), 1);
        }
    }

    /// <summary>Sees from now on as the other one does, from its own place.</summary>
    public void CopyFrom(Camera other)
    {
        HalfHeight = other.HalfHeight;
        Background = other.Background;
        Layers = other.Layers;
        Reach = other.Reach;
        Depth = other.Depth;
        Viewport = other.Viewport;
        SortingAxis = other.SortingAxis;
    }

    /// <summary>Draws once before the call returns, also while it is switched off.</summary>
    /// <param name="target">None: its own <see cref="Target"/>. That stays as it is.</param>
    public void DrawNow(Texture? target = null)
    {
        if (!CanUse())
            return;
        var usual = Target;
        Target = target ?? usual;
        if (Target == null)
            Log.Error($"{this} has no texture to draw on now.");
        else
            SceneObject.Host.DrawNow(this);
        Target = usual;
    }

    public Vector3 WorldToView(Vector3 point)
    {
        var seen = Vector3.Transform(point, FromWorld);
        return new Vector3((seen.X + 1) / 2, (seen.Y + 1) / 2, seen.Z);
    }

    public Vector3 ViewToWorld(Vector3 point)
    {
        var offset = new Vector3((point.X * 2 - 1) * HalfHeight * Aspect, (point.Y * 2 - 1) * HalfHeight, point.Z);
        return Transform.Position + Transform.DirectionToWorld(offset);
    }

    public Vector3 WorldToScreen(Vector3 point)
    {
        var seen = WorldToView(point);
        var area = Area;
        return new Vector3(area.X + seen.X * area.Width, area.Y + seen.Y * area.Height, seen.Z);
    }

    public Vector3 ScreenToWorld(Vector3 point)
    {
        var area = Area;
        return ViewToWorld(new Vector3((point.X - area.X) / area.Width, (point.Y - area.Y) / area.Height, point.Z));
    }

    internal bool Reaches(Vector3 point) =>
        Reach is not { } reach || Vector3.Dot(point - Transform.Position, Transform.DirectionToWorld(Vector3.UnitZ)) <= reach;

    /// <summary>How far back a point lies in the order of drawing.</summary>
    internal float SortingDistance(Vector3 point, in Matrix4x4 fromWorld) =>
        SortingAxis is { } axis ? Vector3.Dot(point, axis) : Vector3.Transform(point, fromWorld).Z;

    private protected override void Switched()
    {
        if (IsOn)
            SceneObject.Host.Drawing.Add(this);
        else
            SceneObject.Host.Drawing.Remove(this);
        DropUnchanged();
    }

    private void DropUnchanged()
    {
        if (m_Unchanged is not null)
            m_Unchanged.Destroy();
        m_Unchanged = null;
    }
}
