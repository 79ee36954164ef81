using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What the town's camera sees, in the world.</summary>
public static class MapCameraUtils
{
    public static Rect GetCameraBounds(float cameraBoundsScale)
    {
        var camera = Runtime.Drawing.MainCamera;
        if (camera == null)
            return default;
        var half = new Vector2(camera.Aspect, 1) * camera.HalfHeight * cameraBoundsScale;
        var corner = camera.Transform.Position.AsVector2() - half;
        return new Rect(corner.X, corner.Y, half.X * 2, half.Y * 2);
    }

    public static bool IsOnCamera(Rect worldRect)
    {
        var seen = GetCameraBounds(1);
        return worldRect.Min.X < seen.Max.X && worldRect.Max.X > seen.Min.X
            && worldRect.Min.Y < seen.Max.Y && worldRect.Max.Y > seen.Min.Y;
    }
}
