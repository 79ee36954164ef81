using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// Draws the elements below it as one unit, in front of or behind other things. A canvas that fills the screen
/// positions itself; its units are scaled so that <see cref="ReferenceSize"/> is always visible.
/// </summary>
/// <remarks>
/// A canvas below another one is a part of it that can be disabled and, with <see cref="HasOwnOrder"/>, be drawn before
/// or behind other things.
/// </remarks>
public sealed partial class Canvas : Renderer
{
    /// <summary>Canvas units covered by a sprite that is one world unit large.</summary>
    public const float UnitsPerWorldUnit = 100;

    private static readonly Vector2 s_CommonSize = new(1000, 750);

    [Authored] private CanvasMode m_Mode;
    [Authored] private Camera? m_Camera;
    [Authored] private float m_Distance = 10;
    [Authored] private Vector2 m_ReferenceSize = s_CommonSize;

    /// <summary>Draws a nested canvas by its own sorting layer and order instead of its position in the tree.</summary>
    public bool HasOwnOrder;

    /// <summary>Set while it is opaque and fills its camera's view: what is behind it is not drawn.</summary>
    public bool HidesRest;

    public CanvasMode Mode
    {
        get => m_Mode;
        set
        {
            m_Mode = value;
            FollowScreen();
        }
    }

    /// <summary>The only camera that shows a canvas of <see cref="CanvasMode.Camera"/>.</summary>
    public Camera? Camera
    {
        get => m_Camera;
        set
        {
            m_Camera = value;
            FollowScreen();
        }
    }

    /// <summary>Distance from the camera in world units.</summary>
    public float Distance
    {
        get => m_Distance;
        set
        {
            m_Distance = value;
            FollowScreen();
        }
    }

    /// <summary>Smallest width and height of a canvas that fills the screen.</summary>
    public Vector2 ReferenceSize
    {
        get => m_ReferenceSize;
        set
        {
            m_ReferenceSize = value;
            FollowScreen();
        }
    }

    /// <summary>Screen pixels per canvas unit; 1 for a canvas in the world.</summary>
    public float ScaleFactor
    {
        get
        {
            var root = Root;
            return root.m_Mode == CanvasMode.World ? 1 : ScaleFor(root.ScreenArea.Size, root.m_ReferenceSize);
        }
    }

    public new CanvasTransform Transform => (CanvasTransform)base.Transform;

    /// <summary>The outermost canvas above, or this one.</summary>
    public Canvas Root
    {
        get
        {
            var root = this;
            for (var o = SceneObject.Parent; o is not null; o = o.Parent)
                root = o.GetComponent<Canvas>() ?? root;
            return root;
        }
    }

    public override Box Bounds => new Box(new Vector3(Transform.Rect.Min, 0), new Vector3(Transform.Rect.Max, 0))
        .Transform(Transform.LocalToWorld);

    /// <summary>Camera that converts pointer positions; null for an overlay.</summary>
    public Camera? EventCamera
    {
        get
        {
            var root = Root;
            if (root.m_Mode != CanvasMode.World)
                return root.ScreenCamera;
            return root.m_Camera != null ? root.m_Camera : SceneObject.Host.Drawing.MainCamera;
        }
    }

    /// <summary>The canvas whose drawing order applies to everything on this one.</summary>
    internal Canvas DrawnWith
    {
        get
        {
            if (HasOwnOrder)
                return this;
            var above = SceneObject.Parent is { } parent ? parent.FindAbove<Canvas>() : null;
            return above is null ? this : above.DrawnWith;
        }
    }

    /// <summary>Null for an overlay.</summary>
    private Camera? ScreenCamera => m_Mode == CanvasMode.Camera && m_Camera != null ? m_Camera : null;

    private Rect ScreenArea
    {
        get
        {
            if (ScreenCamera is { } camera)
                return camera.Area;
            var (width, height) = SceneObject.Host.Display.Size;
            return new Rect(0, 0, width, height);
        }
    }

    internal override bool NeedsRectangle => true;

    /// <summary>Sets its size before its descendants are created and ask for it.</summary>
    protected internal override void Created()
    {
        SceneObject.Host.Canvases.Add(this);
        FollowScreen();
    }

    protected internal override void Destroyed() => SceneObject.Host.Canvases.Remove(this);

    internal override bool IsSeenBy(Camera? camera)
    {
        var root = Root;
        if (root != this && !HasOwnOrder)
            return false;
        var isOverlay = root.m_Mode != CanvasMode.World && root.ScreenCamera is null;
        if (camera is null || isOverlay)
            return camera is null && isOverlay;
        return base.IsSeenBy(camera) && (root.m_Mode == CanvasMode.World || root.ScreenCamera == camera);
    }

    /// <summary>Position in the camera's drawing order.</summary>
    internal UInt128 DrawingKey(Camera? camera) =>
        Engine.Drawing.KeyOf(this, camera, camera is null ? default : camera.View.FromWorld);

    /// <summary>Updates position and size to the current screen.</summary>
    internal void FollowScreen()
    {
        if (m_Mode == CanvasMode.World || !IsAlive || Root != this)
            return;
        var area = ScreenArea;
        var factor = ScaleFor(area.Size, m_ReferenceSize);
        Transform.Size = area.Size / factor;
        var middle = Transform.Pivot;
        if (ScreenCamera is { } camera)
        {
            var scale = camera.HalfHeight * 2 / area.Height * factor;
            var place = camera.ViewToWorld(new Vector3(middle, m_Distance));
            Transform.PutWorld((place, camera.Transform.TakeWorld().Rotation, new Vector3(scale)));
        }
        else
        {
            Transform.PutWorld((new Vector3(area.Size * middle, 0), Quaternion.Identity, new Vector3(factor)));
        }
    }

    /// <summary>Returns screen pixels per unit for a canvas of the default reference size.</summary>
    internal static float CommonScaleOf(Display display) =>
        ScaleFor(new Vector2(display.Size.Width, display.Size.Height), s_CommonSize);

    private static float ScaleFor(Vector2 screen, Vector2 reference) =>
        Math.Min(screen.X / reference.X, screen.Y / reference.Y);
}
