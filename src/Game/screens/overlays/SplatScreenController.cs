using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Draws what is registered on a texture, which then lies over the picture of the main camera.</summary>
public sealed class SplatScreenController : SingletonBehaviour<SplatScreenController>
{
    /// <summary>Sees nothing but what is registered.</summary>
    [Authored] internal Camera? splatScreenCamera;

    /// <summary>Holds what is registered.</summary>
    [Authored] internal SceneObject? animRoot;

    /// <summary>Lays the texture over the picture.</summary>
    [Authored] internal Material? processingImageMaterial;

    private SplatScreenCamera? m_SplatScreenMainCamera;
    private Texture? m_SplatScreenRT;

    public enum PlayMode
    {
        PlayOnce = 0,
        PlayNTimes = 1,
        LoopForSeconds = 2,
        StartLoopAndContinue = 3,
        PlaySequence = 4,
    }

    /// <summary>Does nothing without a main camera.</summary>
    public void Init()
    {
        var main = Runtime.Drawing.MainCamera;
        if (main == null || splatScreenCamera == null || processingImageMaterial == null)
            return;
        var previous = main.GetComponent<SplatScreenCamera>();
        if (previous != null)
            previous.RemoveSplatScreen();
        m_SplatScreenMainCamera = main.SceneObject.AddComponent<SplatScreenCamera>();
        m_SplatScreenMainCamera.Init(processingImageMaterial);
        DropTexture();
        var (width, height) = Runtime.Display.Size;
        m_SplatScreenRT = new Texture(width, height);
        splatScreenCamera.Target = m_SplatScreenRT;
        m_SplatScreenMainCamera.SetupManterial(m_SplatScreenRT);
    }

    /// <param name="keepPosition">The object stays where it is in the world.</param>
    public void Register(SceneObject target, bool keepPosition)
    {
        target.SetParent(animRoot, keepPosition);
        SetLayerRecursively(target, ObjectLayers.Named(SplatScreenCamera.Layer));
    }

    public static void SetLayerRecursively(SceneObject target, int layer) =>
        RenderLayers.SetLayerRecursively(target, layer);

    protected override void Destroyed()
    {
        base.Destroyed();
        if (m_SplatScreenMainCamera != null)
            m_SplatScreenMainCamera.RemoveSplatScreen();
        DropTexture();
    }

    private void DropTexture()
    {
        if (m_SplatScreenRT != null)
            m_SplatScreenRT.Destroy();
        m_SplatScreenRT = null;
    }
}
