/*
 * Briefly enlarges the view and shakes it, then brings the zoom back to 1; nothing happens without
 * a main camera that carries a CameraFit.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Zooms in slightly and shakes the camera when Brisko mode begins.</summary>
internal static class BriskoCamera
{
    private const float ZoomSeconds = 0.5f;

    /// <summary>Zoom relative to the usual view.</summary>
    private const float Zoom = 3.7f / 3.75f;

    private static readonly ShakeForm s_Shake = new(new Vector3(0.1f, 0.1f, 0), Swings: 15);

    public static void ZoomAndShake()
    {
        var camera = Runtime.Drawing.MainCamera;
        var fit = camera == null ? null : camera.GetComponent<CameraFit>();
        if (fit == null)
            return;
        ZoomTo(fit, Zoom);
        // Starts after 1 second: the first zoom ends at 0.5, the view holds for another 0.5, then
        // returns.
        ZoomTo(fit, 1).WithDelay(2 * ZoomSeconds);
        fit.Transform.ShakePosition(1, s_Shake).WithDelay(ZoomSeconds);
    }

    private static Tween ZoomTo(CameraFit fit, float zoom) =>
        Tween.Value(() => fit.Zoom, value => fit.Zoom = value, zoom, ZoomSeconds).BoundTo(fit);
}
