/*
 * Moves the camera and changes its half height once, at creation, if the screen is wider than the
 * limit; later changes of the window size have no effect.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Changes the view of an orthographic camera on screens wider than 16:10.</summary>
public sealed class CameraAdjuster : Component
{
    private const float WidestUsual = 1.6f;

    [Authored] internal float superWidescreenCameraOrthographicSize;
    [Authored] internal Vector3 superWidescreenCameraPosition;
    [Authored] internal Camera cameraToAdjust;

    protected override void Created()
    {
        var (width, height) = Runtime.Display.Size;
        // The limit itself counts as usual: 1280x800 gives 1.6 and changes nothing, while
        // 1920x1080 gives about 1.78 and is adjusted.
        if ((float)width / height <= WidestUsual)
            return;
        cameraToAdjust.Transform.Position = superWidescreenCameraPosition;
        cameraToAdjust.HalfHeight = superWidescreenCameraOrthographicSize;
    }
}
