using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// An orthographic camera that looks along the z axis of its object. Screen points are pixels from the lower left
/// corner of the picture; viewport points go from 0 to 1 over the camera's area. The z value of both is the distance in
/// front of the camera.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>Half of the visible height, in world units.</summary>
    public float HalfHeight = 3.75f;

    /// <summary>Null keeps what other cameras have drawn.</summary>
    public Colour? Background = Colour.Black;

    /// <summary>Object layers that the camera shows.</summary>
    public LayerMask Layers = LayerMask.Everything;

    /// <summary>Greatest visible distance; null for no limit.</summary>
    public float? Reach;

    /// <summary>Cameras with a higher depth draw later.</summary>
    public int Depth;

    /// <summary>Part of the picture that the camera fills, as fractions.</summary>
    public Rect Viewport = new(0, 0, 1, 1);

    /// <summary>
    /// Within a sorting layer and order, objects further along this direction are drawn first. Null sorts by distance
    /// from the camera.
    /// </summary>
    public Vector3? SortingAxis;

    /// <summary>
    /// Texture to draw on, before the cameras that draw on the window. Its pixels are premultiplied with alpha.
    /// <see cref="Texture.Copy"/> saves the result.
    /// </summary>
    public Texture? Target;

    /// <summary>
    /// Material of a full-screen effect that is applied to the camera's finished picture. Takes extra time in each
    /// frame. Null for none.
    /// </summary>
    public Material? Effect;

    private Texture? m_Unchanged;

    /// <summary>Width divided by height of the visible area. Follows the window or the target.</summary>
    public float Aspect => Area.Height > 0 ? Area.Width / Area.Height : 1;

    internal View View => new(FromWorld, Area, Background) { Target = Target };

    /// <summary>Picture before the effect. Created again when the size of the area has changed.</summary>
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

    /// <summary>In pixels.</summary>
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
            // Ignores the object's scale, which must not change the visible area.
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

    /// <summary>Copies all settings of another camera, but not its position.</summary>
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

    /// <summary>Draws once before the call returns, even while disabled.</summary>
    /// <param name="target">Null for <see cref="Target"/>, which this call does not change.</param>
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

    /// <summary>Returns the distance by which objects are sorted; greater ones are drawn first.</summary>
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
