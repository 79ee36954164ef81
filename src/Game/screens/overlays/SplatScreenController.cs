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

    private SplatScreenCamera? splatScreenMainCamera;
    private Texture? splatScreenRT;

    /// <summary>Does nothing without a main camera.</summary>
    public void Init()
    {
        var main = Runtime.Drawing.MainCamera;
        if (main == null || splatScreenCamera == null || processingImageMaterial == null)
            return;
        var previous = main.GetComponent<SplatScreenCamera>();
        if (previous != null)
            previous.RemoveSplatScreen();
        splatScreenMainCamera = main.SceneObject.AddComponent<SplatScreenCamera>();
        splatScreenMainCamera.Init(processingImageMaterial);
        DropTexture();
        var (width, height) = Runtime.Display.Size;
        splatScreenRT = new Texture(width, height);
        splatScreenCamera.Target = splatScreenRT;
        splatScreenMainCamera.SetupManterial(splatScreenRT);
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
        if (splatScreenMainCamera != null)
            splatScreenMainCamera.RemoveSplatScreen();
        DropTexture();
    }

    private void DropTexture()
    {
        if (splatScreenRT != null)
            splatScreenRT.Destroy();
        splatScreenRT = null;
    }
}
