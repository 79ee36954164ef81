/*
 * Builds an artificial town from 4 by 2 chunks, gives each cell a walking weight by its position,
 * and then times one search between two distant points. The chunks are filled and the pathfinder
 * is added before the town is entered.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Marrowick.Engine;

namespace Marrowick.Game.Bench;

/// <summary>
/// Measures finding a path across the whole island: 112 by 48 cells of grass, with roads and rows of houses. Target:
/// under 1 ms.
/// </summary>
[MemoryDiagnoser]
public class TownPathBench
{
    private const int Columns = 112, Rows = 48, Grass = 3, Blocked = PathingChunk.WALK_MASK;

    private EngineHost m_Host = null!;
    private MapPathfinder m_Finder = null!;

    [GlobalSetup]
    public void Start()
    {
        m_Host = new EngineHost(new HostOptions());
        var town = SceneObject.Draft("Town");
        SceneObject.Draft("Cells", town).AddComponent<TileMap>().CellSize = new Vector2(0.5f);
        var grid = town.AddComponent<MapPathingGrid>();
        grid.chunks =
        [
            .. from y in Enumerable.Range(0, 2)
               from x in Enumerable.Range(0, 4)
               select new PathingChunk { offset = new TileCell(x, y) },
        ];
        foreach (var chunk in grid.chunks)
        {
            for (var i = 0; i < 32 * 32; i++)
            {
                // Chunks are 32 cells wide, so index 133 of chunk (1, 0) is its cell (5, 4) and
                // cell (37, 4) of the town.
                var (x, y) = (chunk.offset.X * 32 + i % 32, chunk.offset.Y * 32 + i / 32);
                // The bounds test has to come first: column 112 is a multiple of 28 and row 48 of
                // 16, so both would otherwise become roads. Rows of houses leave a gap at every
                // seventh column: cell (37, 4) is blocked, but (35, 4) is grass.
                var weight = x >= Columns || y >= Rows ? Blocked
                    : y % 16 == 0 || x % 28 == 0 ? 0
                    : y % 8 == 4 && x % 7 != 0 ? Blocked
                    : Grass;
                chunk.SetLayerWeightIdx(PathingChunk.LayerType.Walk, weight, i % 32, i / 32);
            }
        }
        m_Finder = town.AddComponent<MapPathfinder>();
        town.Enter();
    }

    [GlobalCleanup]
    public void End() => m_Host.Dispose();

    [Benchmark]
    public int AcrossTheIsland() =>
        m_Finder.FindPath(PathingChunk.LayerType.Walk, new Vector2(1, 1), new Vector2(54, 22)).Count;
}
