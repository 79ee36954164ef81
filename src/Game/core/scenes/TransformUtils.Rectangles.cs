using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public static partial class TransformUtils
{
    /// <summary>Corner order: lower left, upper left, upper right, lower right.</summary>
    public static void GetWorldCorners(
        CanvasTransform rect, out Vector3 c1, out Vector3 c2, out Vector3 c3, out Vector3 c4) =>
        GetLocalCorners(rect, null, out c1, out c2, out c3, out c4);

    /// <summary>
    /// Corners in the local space of another object, in the same order as <see cref="GetWorldCorners"/>.
    /// </summary>
    public static void GetLocalCorners(
        CanvasTransform rect,
        Transform? inCoordSys,
        out Vector3 c1,
        out Vector3 c2,
        out Vector3 c3,
        out Vector3 c4)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.GetCorners(corners, inCoordSys);
        (c1, c2, c3, c4) = (corners[0], corners[1], corners[2], corners[3]);
    }

    /// <summary>Axis-aligned bounding rectangle of four points.</summary>
    public static Rect GetAARectFromCorners(Vector3 c1, Vector3 c2, Vector3 c3, Vector3 c4)
    {
        var min = Vector3.Min(Vector3.Min(c1, c2), Vector3.Min(c3, c4));
        var size = Vector3.Max(Vector3.Max(c1, c2), Vector3.Max(c3, c4)) - min;
        return new Rect(min.X, min.Y, size.X, size.Y);
    }

    public static Rect GetWorldAARect(CanvasTransform rect) => GetLocalAARect(rect, null);

    public static Rect GetLocalAARect(CanvasTransform rect, Transform? inCoordSys)
    {
        GetLocalCorners(rect, inCoordSys, out var c1, out var c2, out var c3, out var c4);
        return GetAARectFromCorners(c1, c2, c3, c4);
    }

    /// <summary>Returns the fraction of the overlapper that lies over the container. Touching edges give 0.</summary>
    public static float GetWorldAARectOverlapRatio(CanvasTransform container, CanvasTransform overlapper)
    {
        var over = GetWorldAARect(overlapper);
        var shared = MathUtils.AreaOf(MathUtils.IntersectionOf(GetWorldAARect(container), over));
        return shared == 0 ? 0 : shared / MathUtils.AreaOf(over);
    }

    public static float GetWorldAARectXAxisOverlapRatio(CanvasTransform container, CanvasTransform overlapper)
    {
        var (under, over) = (GetWorldAARect(container), GetWorldAARect(overlapper));
        return GetAxisOverlapHelper(under.Min.X, under.Max.X, over.Min.X, over.Max.X);
    }

    public static float GetWorldAARectYAxisOverlapRatio(CanvasTransform container, CanvasTransform overlapper)
    {
        var (under, over) = (GetWorldAARect(container), GetWorldAARect(overlapper));
        return GetAxisOverlapHelper(under.Min.Y, under.Max.Y, over.Min.Y, over.Max.Y);
    }

    /// <summary>
    /// Overlap of two intervals as a fraction. An interval without length counts as 1 when it lies inside.
    /// </summary>
    public static float GetAxisOverlapHelper(
        float containerMin, float containerMax, float overlapperMin, float overlapperMax)
    {
        if (overlapperMin >= containerMax || overlapperMax <= containerMin)
            return 0;
        var length = overlapperMax - overlapperMin;
        return length == 0
            ? 1
            : (Math.Min(containerMax, overlapperMax) - Math.Max(containerMin, overlapperMin)) / length;
    }
}
