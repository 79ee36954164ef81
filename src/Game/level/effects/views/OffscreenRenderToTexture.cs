using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows things of the world in an image on a canvas. A camera of its own films them, far away from all else.</summary>
public sealed class OffscreenRenderToTexture : Component
{
    private const float CameraDistance = 5;
    private const float MapItemSize = 10;

    /// <summary>Part of the screen in which the town shows a place.</summary>
    private static readonly Rect s_PlaceOnScreen = new(0.25f, 0.25f, 0.5f, 0.5f);

    /// <summary>What is shown.</summary>
    [Authored] internal SceneObject? renderRoot;
    [Authored] internal RawImage? targetImage;

    /// <summary>The things are made as large as the image allows.</summary>
    [Authored] internal bool scaleToFit = true;

    /// <summary>They stand in town, and are filmed there.</summary>
    [Authored] internal bool isMapItem;

    /// <summary>The image does not move.</summary>
    [Authored] internal bool renderOnce = true;

    private Texture? renderTexture;
    private bool renderRootScaled;
    private SceneObject? cameraObject;
    private Canvas? canvas;

    public Camera? Camera { get; private set; }

    /// <summary>Half of the height that the camera shows, in units of the canvas; −1 before it is known.</summary>
    public float TargetCameraSize { get; private set; } = -1;

    private Vector2 ImageSize => targetImage == null ? Vector2.One : targetImage.Transform.Size;

    /// <summary>On the screen a unit of a canvas is several pixels, and so are its things.</summary>
    private float CanvasFactor => canvas != null && canvas.Mode != CanvasMode.World ? canvas.ScaleFactor : 1;

    /// <summary>Around the root and all that is to be seen below it.</summary>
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

    /// <summary>Nothing happens as long as there is nothing to be seen.</summary>
    public void ScaleToFit()
    {
        if (renderRoot == null || FindFittingScale() is not { } scale)
            return;
        renderRoot.Transform.LocalScale = new Vector3(scale * CanvasFactor);
        renderRootScaled = true;
    }

    /// <summary>Shows the places in town that lie below the root.</summary>
    public void repositionOverRenderRoot()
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

    public void setRendererPosition(Vector3 position) => Transform.Position = position;

    public void SetMapObjectRenderer(bool isOnMap)
    {
        isMapItem = isOnMap;
        if (isMapItem && Camera != null)
            CameraTransparencySort.Apply(Camera, TransparencySortMode.CustomAxis);
    }

    /// <summary>What the image shows now. It belongs to the caller.</summary>
    public Texture? getTexture2D() => renderTexture == null ? null : renderTexture.Copy();

    public void CreateCamera(Vector2 targetImageSize, Texture renderTexture)
    {
        cameraObject = SceneObject.Create("Camera", SceneObject);
        cameraObject.Transform.LocalPosition = new Vector3(0, 0, -CameraDistance);
        Camera = cameraObject.AddComponent<Camera>();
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
        canvas = SceneObject.FindAbove<Canvas>();
        var places = GameState.Of<Places>();
        places.xOffset += way;
        var size = Vector2.Max(ImageSize, Vector2.One);
        renderTexture = new Texture((int)size.X, (int)size.Y);
        CreateCamera(ImageSize, renderTexture);
        if (!isMapItem)
            Transform.Position = new Vector3(places.xOffset, 0, 0);
    }

    /// <summary>The things are there by now.</summary>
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
        if (scaleToFit == renderRootScaled)
            return;
        if (cameraObject == null && renderTexture != null)
            CreateCamera(ImageSize, renderTexture);
        if (scaleToFit)
        {
            ScaleToFit();
        }
        else if (renderRoot != null)
        {
            renderRoot.Transform.LocalScale = Vector3.One;
            renderRootScaled = false;
        }
        if (renderOnce && scaleToFit == renderRootScaled)
            RenderOnce();
    }

    protected override void Destroyed()
    {
        if (renderTexture != null)
            renderTexture.Destroy();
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
        if (Camera == null || canvas == null || canvas.Mode == CanvasMode.World)
            return;
        if (FindFittingScale() is { } scale)
        {
            Camera.Transform.LocalScale = new Vector3(scale);
            Camera.HalfHeight = MapItemSize;
        }
        CameraTransparencySort.Apply(Camera, TransparencySortMode.CustomAxis);
        repositionOverRenderRoot();
    }

    private float? FindFittingScale()
    {
        var size = GetBounds().Size;
        return size is { X: > 0, Y: > 0 } ? Math.Min(ImageSize.X / size.X, ImageSize.Y / size.Y) : null;
    }

    private sealed class Places
    {
        /// <summary>Of the latest.</summary>
        public int xOffset = 10000;
    }
}
