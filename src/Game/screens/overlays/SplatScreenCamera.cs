using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Draws the main camera's picture through a material that adds another picture on top.</summary>
public sealed class SplatScreenCamera : SingletonBehaviour<SplatScreenCamera>
{
    /// <summary>Layer of the objects that appear only in the added picture.</summary>
    public const string Layer = "PostEffect";

    private Camera? m_Cam;
    private Material? m_ProcessingImageMaterial;

    /// <summary>Camera settings to restore.</summary>
    private (Material? Effect, LayerMask Layers) m_Before;

    public void Init(Material material)
    {
        m_Cam = GetComponent<Camera>();
        if (m_Cam == null)
            return;
        // Copied, so that the shared material keeps its values.
        m_ProcessingImageMaterial = material.Copy();
        m_Before = (m_Cam.Effect, m_Cam.Layers);
        m_Cam.Layers = new LayerMask(m_Cam.Layers.Bits & ~LayerMask.Of(Layer).Bits);
    }

    /// <summary>Sets the texture to draw over the picture.</summary>
    public void SetupManterial(Texture renderTexture)
    {
        if (m_Cam == null || m_ProcessingImageMaterial == null)
            return;
        m_ProcessingImageMaterial.SetTexture("_SplatScreenTex", renderTexture);
        m_Cam.Effect = m_ProcessingImageMaterial;
    }

    public void RemoveSplatScreen()
    {
        if (m_Cam != null)
            (m_Cam.Effect, m_Cam.Layers) = m_Before;
        m_Cam = null;
        Destroy();
    }

    protected override void Frame()
    {
        if (SplatScreenController.Instance == null)
            RemoveSplatScreen();
    }
}
