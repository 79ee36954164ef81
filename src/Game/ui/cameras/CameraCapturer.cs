using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a still picture of some objects in their place, as long as it applies.</summary>
public sealed class CameraCapturer : AApplyToggleBehaviour
{
    /// <summary>Holds the objects.</summary>
    [Authored] internal RootActivator? m_Activator;

    /// <summary>They are switched off meanwhile.</summary>
    [Authored] internal bool m_CaptureDeactivatesRoots;
    [Authored] internal RawImage? m_CaptureImage;

    /// <summary>Of the picture, in pixels.</summary>
    [Authored] internal int m_ImageHeight = 750;

    /// <summary>Only the camera that takes the picture sees this object layer.</summary>
    [Authored, Layer] internal int m_CaptureLayer;

    /// <summary>The picture is what this one sees. None: the main camera.</summary>
    [Authored] internal Camera? m_SourceCamera;
    [Authored] internal Camera? m_CaptureCamera;
    [Authored] internal int m_OffsetDepthFromSource = -1;

    private readonly Dictionary<SceneObject, int> m_LayersBefore = [];

    /// <summary>What the source camera sees otherwise; null while that is so.</summary>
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
        if (Applying)
            Capture();
    }

    private void SetUpCaptureCamera()
    {
        if (m_SourceCamera == null || m_CaptureCamera == null)
            return;
        m_SourceLayers ??= m_SourceCamera.Layers;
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
            if (node.Layer == m_CaptureLayer)
                continue;
            m_LayersBefore[node] = node.Layer;
            node.Layer = m_CaptureLayer;
        }
        if (m_CaptureImage != null)
        {
            DropPicture();
            m_CaptureImage.Texture = TakePicture();
            m_CaptureImage.IsEnabled = true;
        }
        if (m_CaptureDeactivatesRoots && m_Activator != null)
            m_Activator.Applying = false;
    }

    private void Revert()
    {
        // Also those that were switched off with their roots.
        foreach (var node in Nodes(withInactive: true))
        {
            if (m_LayersBefore.TryGetValue(node, out var layer))
                node.Layer = layer;
            else if (node.Layer == m_CaptureLayer)
                node.Layer = 0;
        }
        if (m_CaptureDeactivatesRoots && m_Activator != null)
            m_Activator.Applying = true;
        if (m_CaptureImage != null)
        {
            m_CaptureImage.IsEnabled = false;
            DropPicture();
        }
        if (m_SourceLayers is { } layers && m_SourceCamera != null)
            m_SourceCamera.Layers = layers;
        m_SourceLayers = null;
    }

    private Texture? TakePicture()
    {
        if (m_SourceCamera == null || m_CaptureCamera == null)
            return null;
        var picture = new Texture((int)MathF.Ceiling(m_SourceCamera.Aspect * m_ImageHeight), m_ImageHeight);
        // Nothing shines through a picture.
        m_CaptureCamera.Background ??= Colour.Black;
        m_CaptureCamera.DrawNow(picture);
        return picture;
    }

    private void DropPicture()
    {
        if (m_CaptureImage == null || m_CaptureImage.Texture == null)
            return;
        m_CaptureImage.Texture.Destroy();
        m_CaptureImage.Texture = null;
    }

    private IEnumerable<SceneObject> Nodes(bool withInactive) =>
        from root in m_Activator == null ? [] : m_Activator.Roots
        where root != null
        from place in root.FindAllBelow<Transform>(withInactive)
        select place.SceneObject;
}
