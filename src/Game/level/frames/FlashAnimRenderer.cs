using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a frame in the world, with the mesh renderer of the same object.</summary>
public sealed class FlashAnimRenderer : Component, IFlashAnimRenderer
{
    [Authored] private FlashAnimRTData? m_Data;
    [Authored] private int m_CurrentFrame;
    [Authored] private Material? m_MaterialOverride;
    private MeshRenderer? m_MeshRenderer;

    AFlashAnimData? IFlashAnimRenderer.Clips => m_Data;

    public FlashAnimRTData? Data
    {
        get => m_Data;
        set
        {
            if (m_Data == value)
                return;
            m_Data = value;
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

    public bool HasRenderer => m_MeshRenderer != null;

    public MeshRenderer? MeshRenderer
    {
        get
        {
            Init(forceUpdate: false);
            return m_MeshRenderer;
        }
    }

    public bool Visible
    {
        get => m_MeshRenderer != null && m_MeshRenderer.IsEnabled;
        set
        {
            if (MeshRenderer == null)
                DebugUtils.LogError("set_Visible: Mesh Renderer is undefined.");
            else
                m_MeshRenderer!.IsEnabled = value;
        }
    }

    public void Init(bool forceUpdate)
    {
        if (!forceUpdate && HasRenderer)
            return;
        m_MeshRenderer = SceneObject.GetComponent<MeshRenderer>();
        UpdateMaterial();
        UpdateMesh();
    }

    public void UpdateMaterial()
    {
        if (m_MeshRenderer != null && m_Data != null)
            m_MeshRenderer.Material = m_MaterialOverride == null ? m_Data.WorldMaterial : m_MaterialOverride;
    }

    public void UpdateMesh()
    {
        if (m_MeshRenderer != null)
            m_MeshRenderer.Mesh = GetMesh(m_CurrentFrame);
    }

    /// <summary>Null outside the frames of the data.</summary>
    public Mesh? GetMesh(int meshIndex) => m_Data == null ? null : m_Data.Meshes.ElementAtOrDefault(meshIndex);

    protected override void Started() => Init(forceUpdate: false);
}
