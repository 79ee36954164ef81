using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sits on the main camera and draws its picture through a material that lays another one over it.</summary>
public sealed class SplatScreenCamera : SingletonBehaviour<SplatScreenCamera>
{
    /// <summary>Of the objects that only the other picture shows.</summary>
    public const string Layer = "PostEffect";

    private Camera? m_Cam;
    private Material? m_ProcessingImageMaterial;

    /// <summary>As the camera was before.</summary>
    private (Material? Effect, LayerMask Layers) m_Before;

    public void Init(Material material)
    {
        m_Cam = GetComponent<Camera>();
        if (m_Cam == null)
            return;
        // The template keeps what it was told.
        m_ProcessingImageMaterial = material.Copy();
        m_Before = (m_Cam.Effect, m_Cam.Layers);
        m_Cam.Layers = new LayerMask(m_Cam.Layers.Bits & ~LayerMask.Of(Layer).Bits);
    }

    /// <summary>From now on this texture lies over the picture.</summary>
    public void SetupManterial(Texture renderTexture)
    {
        if (m_Cam == null || m_ProcessingImageMaterial == null)
            return;
        m_ProcessingImageMaterial.SetTexture("_SplatScreenTex", renderTexture);
        m_Cam.Effect = m_ProcessingImageMaterial;
    }

    /// <summary>The camera is as it was at once.</summary>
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
