using System.Numerics;

namespace Marrowick.Game;

/// <remarks>Avoidance between characters. Vertical distances count more, since the town is seen at an angle.</remarks>
public sealed partial class MapPathfinder
{
    private const float Squash = 0.7f;
    private const float NoLength = 0.00001f;

    /// <summary>Number of points at each end of a path over which avoidance is gradually reduced.</summary>
    internal const int FullAvoidance = 4;

    /// <summary>Moves a point away from nearby characters.</summary>
    /// <param name="fwd">Direction of movement as a unit vector; zero when standing.</param>
    /// <param name="currentPt">Current position, which decides the side on which to pass.</param>
    /// <param name="maxDisplacement">Maximum distance of the result from <paramref name="pt"/>.</param>
    public static Vector2 AdjustForAvoidance(
        IReadOnlyList<Vector2> avoidanceObjects, Vector2 pt, Vector2 fwd, Vector2 currentPt, float objectRadius,
        float maxDisplacement)
    {
        var adjusted = pt;
        // Runs every frame for each walking character, so avoid allocations.
        for (var i = 0; i < avoidanceObjects.Count; i++)
        {
            var thing = avoidanceObjects[i];
            var offset = adjusted - thing;
            offset.Y /= Squash;
            if (offset.LengthSquared() >= objectRadius * objectRadius)
                continue;
            if (fwd.Length() < 0.1f)
            {
                var away = offset.LengthSquared() < float.Epsilon ? Vector2.One : Normalize(offset);
                adjusted = thing - away * new Vector2(1, Squash) * objectRadius;
            }
            else
            {
                var ahead = Vector2.Dot(fwd, offset);
                var aside = Math.Max(
                    Math.Abs(fwd.X * offset.Y - fwd.Y * offset.X), (objectRadius - Math.Abs(ahead)) / 2);
                if (fwd.X * (currentPt.Y - thing.Y) - fwd.Y * (currentPt.X - thing.X) < 0)
                    aside = -aside;
                adjusted = thing + new Vector2(
                    ahead * fwd.X - aside * fwd.Y, Squash * (ahead * fwd.Y + aside * fwd.X));
            }
            var way = adjusted - pt;
            if (way.Length() > maxDisplacement)
                adjusted = pt + Normalize(way) * maxDisplacement;
        }
        return adjusted;
    }

    /// <summary>Moves the points of a path away from nearby characters, except for its ends.</summary>
    public static void AdjustForAvoidance(
        List<Vector2> path, IReadOnlyList<Vector2> avoidanceObjects, float objectRadius, float maxDisplacement)
    {
        var before = path.Count > 0 ? path[0] : default;
        for (var i = 0; i < path.Count; i++)
        {
            var here = path[i];
            var way = i == 0 ? path[Math.Min(1, path.Count - 1)] - here : path[Math.Min(i + 1, path.Count - 1)] - before;
            var share = Math.Min(Math.Min(i, path.Count - 1 - i), FullAvoidance) / (float)FullAvoidance;
            path[i] = AdjustForAvoidance(
                avoidanceObjects, here, Normalize(way), path[Math.Max(i - 1, 0)], objectRadius,
                maxDisplacement * share);
            before = here;
        }
    }

    /// <summary>Returns the last free point between a position on a path and one beside it.</summary>
    internal Vector2 GoAside(Vector2 position, Vector2 aside, PathingChunk.LayerType layer)
    {
        const int steps = 8;
        var grid = PathingGrid;
        if (aside == position || grid == null)
            return aside;
        var last = position;
        for (var i = 1; i <= steps; i++)
        {
            var next = Vector2.Lerp(position, aside, i / (float)steps);
            if (grid.IsBlockedAt(next, layer))
                break;
            last = next;
        }
        return last;
    }

    private static Vector2 Normalize(Vector2 vector) =>
        vector.Length() <= NoLength ? Vector2.Zero : Vector2.Normalize(vector);
}
