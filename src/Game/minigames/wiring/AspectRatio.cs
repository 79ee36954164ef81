using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Aspect ratios, as width divided by height. Differences below 0.01 are ignored.</summary>
internal static class AspectRatio
{
    public static double Round(float aspect) => Math.Round((double)aspect, 2);

    public static double Of(Camera camera) => Round(camera.Aspect);

    /// <summary>Returns the given camera, or one on the same object, or that of the scene.</summary>
    public static Camera? FindCamera(Camera? camera, Component component)
    {
        if (camera == null)
            camera = component.GetComponent<Camera>();
        return camera == null ? Runtime.Drawing.MainCamera : camera;
    }
}
