using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>
/// Checks that a room looks finished in windows of all usual shapes, from 16:10 to 21:9. Areas are pixels of a 1600 by
/// 1000 screen, beyond which wider windows look.
/// </summary>
internal static class WindowShapes
{
    private const float Middle = 800, Height = 1000;

    /// <summary>Least visible share of a drawing that the edge of a window cuts.</summary>
    private const float LeastShare = 0.5f;

    private const float LeastWall = 400;

    private static readonly float[] s_HalfWidths = [800, Height * 8 / 9, Height * 7 / 6];

    private static float Widest => s_HalfWidths[^1];

    public static IEnumerable<string> FindFaults(IReadOnlyCollection<(string Name, Rect Area)> drawings)
    {
        for (var y = 10; y < Height; y += 20)
        {
            var reached = Middle - Widest;
            foreach (var (_, area) in drawings.Where(d => d.Area.Y <= y && d.Area.Max.Y >= y).OrderBy(d => d.Area.X))
                reached = area.X <= reached ? Math.Max(reached, area.Max.X) : reached;
            if (reached < Middle + Widest)
            {
                yield return $"at a height of {y}, nothing is drawn right of {reached:0}";
                break;
            }
        }
        foreach (var (name, area) in drawings)
        {
            // Walls and floors go on, so they may be cut anywhere.
            if (area.Width >= LeastWall && (area.X <= Middle - Widest || area.Max.X >= Middle + Widest))
                continue;
            foreach (var half in s_HalfWidths)
            {
                var seen = (Math.Min(area.Max.X, Middle + half) - Math.Max(area.X, Middle - half)) / area.Width;
                if (seen is > 0 and < LeastShare)
                    yield return $"a window {2 * half:0} wide shows only a sliver of {name}";
            }
        }
    }
}
