using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Calculates the view of the town's camera in world coordinates.</summary>
public static class MapCameraUtils
{
    public static Rect GetCameraBounds(float cameraBoundsScale)
    {
        var camera = Runtime.Drawing.MainCamera;
        return camera == null
            ? default
            : Around(
                camera.Transform.Position.AsVector2(),
                new Vector2(camera.Aspect, 1) * camera.HalfHeight * cameraBoundsScale);
    }

    /// <summary>Returns the view at a given position and zoom.</summary>
    /// <param name="ySize">Half the visible height.</param>
    public static Rect GetCameraBoundsOfSize_MaintainAspectRatio(Vector2 position, float ySize)
    {
        var camera = Runtime.Drawing.MainCamera;
        return Around(position, new Vector2(camera == null ? 1 : camera.Aspect, 1) * ySize);
    }

    /// <summary>Returns the view at a given zoom, with equal margins on all sides.</summary>
    /// <param name="ySize">Half the visible height.</param>
    public static Rect GetCameraBoundsOfSize_ConstantExpansion(float ySize)
    {
        var camera = Runtime.Drawing.MainCamera;
        return camera == null
            ? default
            : Around(
                camera.Transform.Position.AsVector2(),
                new Vector2(camera.HalfHeight * camera.Aspect + ySize - camera.HalfHeight, ySize));
    }

    public static bool IsOnCamera(Vector2 pos, float cameraBoundsScale) =>
        GetCameraBounds(cameraBoundsScale).Contains(pos);

    /// <summary>Returns whether the rectangle overlaps the view. Touching its edge does not count.</summary>
    public static bool IsOnCamera(Rect worldRect)
    {
        var seen = GetCameraBounds(1);
        return worldRect.Min.X < seen.Max.X && worldRect.Max.X > seen.Min.X
            && worldRect.Min.Y < seen.Max.Y && worldRect.Max.Y > seen.Min.Y;
    }

    public static Rect IntersectCamera(Rect worldRect) => RectUtils.Intersect(worldRect, GetCameraBounds(1));

    private static Rect Around(Vector2 middle, Vector2 half) =>
        new(middle.X - half.X, middle.Y - half.Y, half.X * 2, half.Y * 2);
}
