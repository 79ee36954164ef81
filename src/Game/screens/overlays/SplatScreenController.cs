using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Renders registered objects to a texture, which is drawn over the main camera's picture.</summary>
public sealed class SplatScreenController : SingletonBehaviour<SplatScreenController>
{
    /// <summary>Sees registered objects only.</summary>
    [Authored] internal Camera splatScreenCamera;

    /// <summary>Parent of registered objects.</summary>
    [Authored] internal SceneObject animRoot;

    /// <summary>Draws the texture over the picture.</summary>
    [Authored] internal Material processingImageMaterial;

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

    /// <summary>Sets up the cameras. Does nothing without a main camera.</summary>
    public void Init()
    {
        var main = Runtime.Drawing.MainCamera;
        if (main == null)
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

    /// <param name="keepPosition">True to keep the object's world position.</param>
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
