using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Renders objects from the world into an image on a canvas, using a separate camera far away from everything else.
/// </summary>
public sealed class OffscreenRenderToTexture : Component
{
    private const float CameraDistance = 5;
    private const float MapItemSize = 10;

    /// <summary>Part of the screen in which the town shows a place.</summary>
    private static readonly Rect s_PlaceOnScreen = new(0.25f, 0.25f, 0.5f, 0.5f);

    [Authored] internal SceneObject? renderRoot;
    [Authored] internal RawImage? targetImage;

    /// <summary>Scales the objects to fill the image.</summary>
    [Authored] internal bool scaleToFit = true;

    /// <summary>True for objects in town, which are rendered in place.</summary>
    [Authored] internal bool isMapItem;

    /// <summary>Renders a single frame, since the image does not change.</summary>
    [Authored] internal bool renderOnce = true;

    private Texture? m_RenderTexture;
    private bool m_RenderRootScaled;
    private SceneObject? m_CameraObject;
    private Canvas? m_Canvas;

    public Camera? Camera { get; private set; }

    /// <summary>Half the visible height in canvas units; −1 until known.</summary>
    public float TargetCameraSize { get; private set; } = -1;

    private Vector2 ImageSize => targetImage == null ? Vector2.One : targetImage.Transform.Size;

    /// <summary>Pixels per canvas unit, by which the objects are scaled too.</summary>
    private float CanvasFactor => m_Canvas != null && m_Canvas.Mode != CanvasMode.World ? m_Canvas.ScaleFactor : 1;

    /// <summary>Returns the bounds of everything visible below the root.</summary>
    public Box GetBounds()
    {
        if (renderRoot == null)
            return default;
        var bounds = new Box(renderRoot.Transform.Position, renderRoot.Transform.Position);
        foreach (var renderer in renderRoot.FindAllBelow<Renderer>())
        {
            if (renderer.IsEnabled)
                bounds = new Box(Vector3.Min(bounds.Min, renderer.Bounds.Min), Vector3.Max(bounds.Max, renderer.Bounds.Max));
        }
        return bounds;
    }

    /// <summary>Scales the objects to the image. Does nothing while there is nothing visible.</summary>
    public void ScaleToFit()
    {
        if (renderRoot == null || FindFittingScale() is not { } scale)
            return;
        renderRoot.Transform.LocalScale = new Vector3(scale * CanvasFactor);
        m_RenderRootScaled = true;
    }

    /// <summary>Moves the camera to the places in town below the root.</summary>
    public void RepositionOverRenderRoot()
    {
        const float rise = 2;
        if (Camera == null || renderRoot == null || MapCameraManager.Instance is not { } town)
            return;
        var places = renderRoot.FindAllBelow<GroupSelector>(withInactive: true);
        if (places.Count == 0 || !town.GetCameraPositionAndSizeForGroupSelectors(
            places, s_PlaceOnScreen, out var position, out var size, false, false, Camera))
            return;
        Transform.Position = position + new Vector3(0, rise, 0);
        Camera.HalfHeight = size / 2;
    }

    public void SetRendererPosition(Vector3 position) => Transform.Position = position;

    public void SetMapObjectRenderer(bool isOnMap)
    {
        isMapItem = isOnMap;
        if (isMapItem && Camera != null)
            CameraTransparencySort.Apply(Camera, TransparencySortMode.CustomAxis);
    }

    /// <summary>Returns a copy of the current image, owned by the caller.</summary>
    public Texture? GetTexture2D() => m_RenderTexture == null ? null : m_RenderTexture.Copy();

    public void CreateCamera(Vector2 targetImageSize, Texture renderTexture)
    {
        m_CameraObject = SceneObject.Create("Camera", SceneObject);
        m_CameraObject.Transform.LocalPosition = new Vector3(0, 0, -CameraDistance);
        Camera = m_CameraObject.AddComponent<Camera>();
        (Camera.Background, Camera.Target) = (Colour.Clear, renderTexture);
        if (TargetCameraSize <= 0)
            TargetCameraSize = targetImageSize.Y / 2;
        Camera.HalfHeight = TargetCameraSize * CanvasFactor;
        if (targetImage != null)
            targetImage.Texture = renderTexture;
    }

    protected override void Created()
    {
        const int way = 2000;
        m_Canvas = SceneObject.FindAbove<Canvas>();
        var places = GameState.Of<Places>();
        places.xOffset += way;
        var size = Vector2.Max(ImageSize, Vector2.One);
        m_RenderTexture = new Texture((int)size.X, (int)size.Y);
        CreateCamera(ImageSize, m_RenderTexture);
        if (!isMapItem)
            Transform.Position = new Vector3(places.xOffset, 0, 0);
    }

    /// <summary>Starts rendering. Created would be too early, since the objects may not exist yet.</summary>
    protected override void Started()
    {
        if (scaleToFit)
            ScaleToFit();
        if (isMapItem)
            FilmInTown();
        if (renderOnce)
            RenderOnce();
    }

    protected override void Frame()
    {
        if (scaleToFit == m_RenderRootScaled)
            return;
        if (m_CameraObject == null && m_RenderTexture != null)
            CreateCamera(ImageSize, m_RenderTexture);
        if (scaleToFit)
        {
            ScaleToFit();
        }
        else if (renderRoot != null)
        {
            renderRoot.Transform.LocalScale = Vector3.One;
            m_RenderRootScaled = false;
        }
        if (renderOnce && scaleToFit == m_RenderRootScaled)
            RenderOnce();
    }

    protected override void Destroyed()
    {
        if (m_RenderTexture != null)
            m_RenderTexture.Destroy();
    }

    private void RenderOnce()
    {
        if (Camera == null)
            return;
        Camera.IsEnabled = false;
        Camera.DrawNow();
    }

    private void FilmInTown()
    {
        if (Camera == null || m_Canvas == null || m_Canvas.Mode == CanvasMode.World)
            return;
        if (FindFittingScale() is { } scale)
        {
            Camera.Transform.LocalScale = new Vector3(scale);
            Camera.HalfHeight = MapItemSize;
        }
        CameraTransparencySort.Apply(Camera, TransparencySortMode.CustomAxis);
        RepositionOverRenderRoot();
    }

    private float? FindFittingScale()
    {
        var size = GetBounds().Size;
        return size is { X: > 0, Y: > 0 } ? Math.Min(ImageSize.X / size.X, ImageSize.Y / size.Y) : null;
    }

    private sealed class Places
    {
        /// <summary>Position of the most recent camera.</summary>
        public int xOffset = 10000;
    }
}
