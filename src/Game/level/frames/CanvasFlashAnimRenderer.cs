using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Shows a frame on a canvas, with the <see cref="Marrowick.Game.CanvasMesh"/> of the same object. That keeps its authored
/// frame and material until either changes.
/// </summary>
public sealed class CanvasFlashAnimRenderer : Component, IFlashAnimRenderer
{
    [Authored] private CanvasFlashAnimRTData? m_CanvasFlashAnimRTData;
    [Authored] private int m_CurrentFrame;
    [Authored] private Material? m_MaterialOverride;
    private CanvasMesh? m_CanvasMesh;

    AFlashAnimData? IFlashAnimRenderer.Clips => m_CanvasFlashAnimRTData;

    public CanvasFlashAnimRTData? Data
    {
        get => m_CanvasFlashAnimRTData;
        set
        {
            if (m_CanvasFlashAnimRTData == value)
                return;
            m_CanvasFlashAnimRTData = value;
            Init(forceUpdate: true);
        }
    }

    public int CurrentFrame
    {
        get => m_CurrentFrame;
        set
        {
            if (m_CurrentFrame == value)
                return;
            m_CurrentFrame = value;
            UpdateMesh();
        }
    }

    /// <summary>Instead of the material of the data.</summary>
    public Material? MaterialOverride
    {
        get => m_MaterialOverride;
        set
        {
            if (m_MaterialOverride == value)
                return;
            m_MaterialOverride = value;
            UpdateMaterial();
        }
    }

    public bool HasRenderer => m_CanvasMesh != null;

    public CanvasMesh? CanvasMesh
    {
        get
        {
            Init(forceUpdate: false);
            return m_CanvasMesh;
        }
    }

    public bool Visible
    {
        get => m_CanvasMesh != null && m_CanvasMesh.IsEnabled;
        set
        {
            if (CanvasMesh == null)
                DebugUtils.LogError("set_Visible: Canvas Mesh is undefined.");
            else
                m_CanvasMesh!.IsEnabled = value;
        }
    }

    public void Init(bool forceUpdate)
    {
        if (!HasRenderer)
            m_CanvasMesh = SceneObject.GetComponent<CanvasMesh>();
        if (!forceUpdate)
            return;
        UpdateMaterial();
        UpdateMesh();
    }

    public void UpdateMaterial()
    {
        if (m_CanvasMesh != null && m_CanvasFlashAnimRTData != null)
            m_CanvasMesh.Material = m_MaterialOverride == null ? m_CanvasFlashAnimRTData.UIMaterial : m_MaterialOverride;
    }

    public void UpdateMesh()
    {
        if (m_CanvasMesh != null)
        {
            m_CanvasMesh.Mesh = m_CanvasFlashAnimRTData == null
                ? null
                : m_CanvasFlashAnimRTData.Meshes.ElementAtOrDefault(m_CurrentFrame);
        }
    }
}
