/*
 * Copies objectToOverlay onto a temporary canvas, draws that canvas once into a texture of the
 * display's size and shows the covered part tinted black. This happens in Started, so later
 * changes to the object do not appear. The main camera is borrowed for the draw and gets its
 * settings back afterwards. The texture is kept until Destroyed releases it.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Draws a dark silhouette of a canvas object. It is rendered once, from the object's images only.</summary>
public sealed class DynamicOverlay : Component
{
    private const string Layer = "Dynamic Overlay";
    private const float Opacity = 0.8f;

    [Authored] internal SceneObject objectToOverlay;

    /// <summary>Displays the silhouette.</summary>
    [Authored] internal RawImage DynamicOverlayImage;

    private Texture? m_MyRenderTexture;

    protected override void Started()
    {
        var camera = Runtime.Drawing.MainCamera;
        if (camera == null)
            return;
        var stage = SceneObject.Create("Dynamic Overlay Canvas", transform: new CanvasTransform());
        var canvas = stage.AddComponent<Canvas>();
        (canvas.Mode, canvas.Camera) = (CanvasMode.Camera, camera);
        var area = CopyOnto(canvas, objectToOverlay);
        // Must follow the copying, so that the copy is on the layer too; the camera draws no other
        // layer below.
        RenderLayers.SetLayerRecursively(stage, ObjectLayers.Named(Layer));

        m_MyRenderTexture = new Texture(Runtime.Display.Size.Width, Runtime.Display.Size.Height);
        // Both settings are put back right after the draw, or the main camera would go on showing
        // only this layer.
        var (layers, background) = (camera.Layers, camera.Background);
        (camera.Layers, camera.Background) = (LayerMask.Of(Layer), Colour.Clear);
        camera.DrawNow(m_MyRenderTexture);
        (camera.Layers, camera.Background) = (layers, background);
        stage.Destroy();

        DynamicOverlayImage.Texture = m_MyRenderTexture;
        // The texture covers the whole display, so only the object's area is sampled from it.
        DynamicOverlayImage.TexturePoints = area;
        DynamicOverlayImage.Colour = new Colour(0, 0, 0, Opacity);
    }

    protected override void Destroyed()
    {
        if (m_MyRenderTexture != null)
            m_MyRenderTexture.Destroy();
    }

    /// <returns>Position of the copy on the screen, from 0 to 1.</returns>
    private static Rect CopyOnto(Canvas canvas, SceneObject original)
    {
        var copy = original.CopyUnder(canvas.SceneObject);
        RemoveWhatIsNoImage(copy);
        var source = (CanvasTransform)original.Transform;
        var (low, high) = (source.ToScreen(source.Rect.Min), source.ToScreen(source.Rect.Max));
        var screen = new Vector2(Runtime.Display.Size.Width, Runtime.Display.Size.Height);

        var place = (CanvasTransform)copy.Transform;
        (place.AnchorMin, place.AnchorMax, place.Pivot) = (Vector2.Zero, Vector2.Zero, Vector2.Zero);
        place.SizeDelta = source.Size;
        // Converts pixels back to canvas units. A source 200 units wide that covers 300 pixels
        // gets 300 / 200 / 1.5 = 1 at a scale factor of 1.5.
        place.LocalScale = new Vector3((high - low) / source.Size / canvas.ScaleFactor, 1);
        place.AnchoredPosition = low / canvas.ScaleFactor;
        // On a display 1000 pixels wide, an object from 250 to 750 gives x = 0.25 and width = 0.5.
        return new Rect(low.X / screen.X, low.Y / screen.Y, (high.X - low.X) / screen.X, (high.Y - low.Y) / screen.Y);
    }

    private static void RemoveWhatIsNoImage(SceneObject part)
    {
        // Iterates over a copy, since the loop destroys children. Descendants are handled first,
        // so a branch without images vanishes from its leaves upwards, while a parent of a
        // remaining image stays.
        foreach (var child in part.Children.ToArray())
        {
            RemoveWhatIsNoImage(child);
            if (child.Children.Count == 0 && child.GetComponent<Image>() == null)
                child.DestroyNow();
        }
    }
}
