using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sits on the main camera and draws its picture through a material that lays another one over it.</summary>
public sealed class SplatScreenCamera : SingletonBehaviour<SplatScreenCamera>
{
    /// <summary>Of the objects that only the other picture shows.</summary>
    public const string Layer = "PostEffect";

    private Camera? cam;
    private Material? processingImageMaterial;

    /// <summary>As the camera was before.</summary>
    private (Material? Effect, LayerMask Layers) m_Before;

    public void Init(Material material)
    {
        cam = GetComponent<Camera>();
        if (cam == null)
            return;
        // The template keeps what it was told.
        processingImageMaterial = material.Copy();
        m_Before = (cam.Effect, cam.Layers);
        cam.Layers = new LayerMask(cam.Layers.Bits & ~LayerMask.Of(Layer).Bits);
    }

    /// <summary>From now on this texture lies over the picture.</summary>
    public void SetupManterial(Texture renderTexture)
    {
        if (cam == null || processingImageMaterial == null)
            return;
        processingImageMaterial.SetTexture("_SplatScreenTex", renderTexture);
        cam.Effect = processingImageMaterial;
    }

    /// <summary>The camera is as it was at once.</summary>
    public void RemoveSplatScreen()
    {
        if (cam != null)
            (cam.Effect, cam.Layers) = m_Before;
        cam = null;
        Destroy();
    }

    protected override void Frame()
    {
        if (SplatScreenController.Instance == null)
            RemoveSplatScreen();
    }
}
