/*
 * Builds a walking grid once, blocks the tables on it and then times searches between fixed
 * points. Both benchmarks go through one helper, which reuses a single list for the path.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Marrowick.Engine;

namespace Marrowick.Game.Bench;

/// <summary>
/// Measures finding a path on a floor like the diner's: 32 by 12 points and four tables. Target: under 0.1 ms.
/// </summary>
[MemoryDiagnoser]
public class PathBench
{
    private const float Step = 0.3f;

    private static readonly Rect[] s_Tables =
        [new(1.7f, 1.7f, 2.4f, 0.6f), new(5.5f, 1.7f, 2.4f, 0.6f), new(0, 0, 2.7f, 0.6f), new(6.9f, 0, 2.6f, 0.6f)];

    private readonly List<NavGridPos> m_Path = [];
    private EngineHost m_Host = null!;
    private NavGridPathFinder m_Finder = null!;

    [GlobalSetup]
    public void Start()
    {
        m_Host = new EngineHost(new HostOptions());
        var grid = SceneObject.Create("Grid").AddComponent<NavGrid>();
        // The points run from 0 to 31 * 0.3 = 9.3 on one axis and to 11 * 0.3 = 3.3 on the other,
        // so the first benchmark ends at the last point.
        grid.SetLocalPositions(Lines(32), Lines(12));
        foreach (var table in s_Tables)
            grid.BlockLayersForWorldRectArea(NavGrid.kAllLayers, table);
        m_Finder = new NavGridPathFinder(grid);

        static float[] Lines(int count) => [.. Enumerable.Range(0, count).Select(i => i * Step)];
    }

    [GlobalCleanup]
    public void End() => m_Host.Dispose();

    [Benchmark]
    public bool FromCornerToCorner() => Find(new Vector2(0, 0.7f), new Vector2(9.3f, 3.3f));

    [Benchmark]
    public bool FromCounterToTable() => Find(new Vector2(7.5f, 3.3f), new Vector2(3, 0.3f));

    private bool Find(Vector2 start, Vector2 end)
    {
        // Drops the previous path but keeps the list's capacity, so that growing the list is not
        // measured again in each call.
        m_Path.Clear();
        return m_Finder.FindWorldPath(start, end, NavGrid.kAllLayers, m_Path);
    }
}
