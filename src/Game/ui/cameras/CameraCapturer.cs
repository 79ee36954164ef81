/*
 * Copies the source camera's settings to a second camera that renders only the capture layer, and
 * draws the activator's objects with it into a texture for the image. Applying waits for the end
 * of the frame, then moves the objects to that layer, takes the picture and, if configured,
 * deactivates the roots. Reverting restores the layers, roots and source camera's mask, and
 * destroys the picture.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Replaces some objects by a still image of them while it is applied.</summary>
public sealed class CameraCapturer : AApplyToggleBehaviour
{
    /// <summary>Contains the objects.</summary>
    [Authored] internal RootActivator m_Activator;

    /// <summary>Whether the objects are deactivated meanwhile.</summary>
    [Authored] internal bool m_CaptureDeactivatesRoots;
    [Authored] internal RawImage m_CaptureImage;

    /// <summary>Height of the image in pixels.</summary>
    [Authored] internal int m_ImageHeight = 750;

    /// <summary>Layer that only the capturing camera renders.</summary>
    [Authored, Layer] internal int m_CaptureLayer;

    /// <summary>Camera whose view is captured; null for the main camera.</summary>
    [Authored] internal Camera? m_SourceCamera;
    [Authored] internal Camera m_CaptureCamera;
    [Authored] internal int m_OffsetDepthFromSource = -1;

    private readonly Dictionary<SceneObject, int> m_LayersBefore = [];

    /// <summary>Original layer mask of the source camera, or null while it is unchanged.</summary>
    private LayerMask? m_SourceLayers;

    protected override void Initialize()
    {
        if (m_SourceCamera == null)
            m_SourceCamera = Runtime.Drawing.MainCamera;
        SetUpCaptureCamera();
    }

    protected override void OnApply(bool applying)
    {
        if (applying)
            StartRoutine(CaptureAtFrameEnd());
        else
            Revert();
    }

    protected override void Destroyed() => DropPicture();

    private IEnumerator<Wait> CaptureAtFrameEnd()
    {
        yield return Wait.FrameEnd;
        // Applying may have ended during the wait. Revert has then already run, and nothing would
        // undo a capture made now.
        if (Applying)
            Capture();
    }

    private void SetUpCaptureCamera()
    {
        if (m_SourceCamera == null)
            return;
        // Keeps the first mask, since a second call before Revert would otherwise store the one
        // already reduced below.
        m_SourceLayers ??= m_SourceCamera.Layers;
        // For layer 5 the mask is 32. The source camera loses only that bit, so it stops drawing
        // the moved objects.
        var captured = new LayerMask(1u << m_CaptureLayer);
        m_CaptureCamera.CopyFrom(m_SourceCamera);
        m_CaptureCamera.Transform.Position = m_SourceCamera.Transform.Position;
        m_CaptureCamera.Transform.Angles = m_SourceCamera.Transform.Angles;
        m_CaptureCamera.Depth += m_OffsetDepthFromSource;
        m_CaptureCamera.Layers = captured;
        m_SourceCamera.Layers = new LayerMask(m_SourceCamera.Layers.Bits & ~captured.Bits);
    }

    private void Capture()
    {
        SetUpCaptureCamera();
        foreach (var node in Nodes(withInactive: false))
        {
            // Skipping these keeps a layer recorded by an earlier capture from being overwritten
            // with the capture layer.
            if (node.Layer == m_CaptureLayer)
                continue;
            m_LayersBefore[node] = node.Layer;
            node.Layer = m_CaptureLayer;
        }
        DropPicture();
        m_CaptureImage.Texture = TakePicture();
        m_CaptureImage.IsEnabled = true;
        // Comes after the picture, because inactive objects are not moved to the capture layer.
        if (m_CaptureDeactivatesRoots)
            m_Activator.Applying = false;
    }

    private void Revert()
    {
        // Include objects that were deactivated with their roots.
        foreach (var node in Nodes(withInactive: true))
        {
            // Objects on the capture layer without a recorded one, such as those already there
            // before the capture, go to layer 0.
            if (m_LayersBefore.TryGetValue(node, out var layer))
                node.Layer = layer;
            else if (node.Layer == m_CaptureLayer)
                node.Layer = 0;
        }
        if (m_CaptureDeactivatesRoots)
            m_Activator.Applying = true;
        m_CaptureImage.IsEnabled = false;
        DropPicture();
        if (m_SourceLayers is { } layers && m_SourceCamera != null)
            m_SourceCamera.Layers = layers;
        m_SourceLayers = null;
    }

    private Texture? TakePicture()
    {
        if (m_SourceCamera == null)
            return null;
        // An aspect of 1.5 and a height of 750 give a width of 1125 pixels; fractions are rounded
        // up.
        var picture = new Texture((int)MathF.Ceiling(m_SourceCamera.Aspect * m_ImageHeight), m_ImageHeight);
        // The image must be opaque.
        m_CaptureCamera.Background ??= Colour.Black;
        m_CaptureCamera.DrawNow(picture);
        return picture;
    }

    /// <summary>
    /// Destroys the texture as well as clearing it, as each capture creates a new one.
    /// </summary>
    private void DropPicture()
    {
        if (m_CaptureImage.Texture == null)
            return;
        m_CaptureImage.Texture.Destroy();
        m_CaptureImage.Texture = null;
    }

    private IEnumerable<SceneObject> Nodes(bool withInactive) =>
        from root in m_Activator.Roots
        where root != null
        from place in root.FindAllBelow<Transform>(withInactive)
        select place.SceneObject;
}
