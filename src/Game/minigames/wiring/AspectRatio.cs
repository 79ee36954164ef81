using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shapes of windows, width by height. Those that differ by less than a hundredth are the same.</summary>
internal static class AspectRatio
{
    public static double Round(float aspect) => Math.Round((double)aspect, 2);

    public static double Of(Camera camera) => Round(camera.Aspect);

    /// <summary>The one that is set, the one beside the component, or that of the scene.</summary>
    public static Camera? FindCamera(Camera? camera, Component component)
    {
        if (camera == null)
            camera = component.GetComponent<Camera>();
        return camera == null ? Runtime.Drawing.MainCamera : camera;
    }
}
