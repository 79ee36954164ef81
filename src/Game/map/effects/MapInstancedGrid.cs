/*
 * Keeps a copy of the prefab in each grid cell the camera sees, apart from excluded cells. Frame
 * converts the camera bounds to cells, moves copies that are out of view to a pool, and fills
 * newly seen cells from it, making a new copy only if the pool is empty. A copy is either in the
 * used map or in the pool, not in both.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fills the camera's view with copies of one object, such as fog.</summary>
public sealed class MapInstancedGrid : Component
{
    [Authored] internal SceneObject prefab = null!;

    /// <summary>Cell size in world units.</summary>
    [Authored] internal Vector2 gridSize = new(10);

    [Authored] internal Vector2 gridOffset;

    private readonly HashSet<(int X, int Y)> m_ExclusionCells = [];
    private readonly Dictionary<(int X, int Y), SceneObject> m_UsedInstances = [];
    private readonly Stack<SceneObject> m_PooledInstances = [];

    /// <summary>Sets areas that stay empty.</summary>
    /// <param name="rects">World coordinates.</param>
    public void SetExclusionRects(IEnumerable<Rect> rects)
    {
        foreach (var rect in rects)
            m_ExclusionCells.UnionWith(GridCellsFromRect(rect).Cells.Select(static cell => (cell.X, cell.Y)));
    }

    public TileBox GridCellsFromRect(Rect rect)
    {
        var (from, to) = ((rect.Min - gridOffset) / gridSize, (rect.Max - gridOffset) / gridSize);
        // A plain cast would round -0.5 to 0 and so merge the cells on both sides of the origin.
        var (x, y) = ((int)MathF.Floor(from.X), (int)MathF.Floor(from.Y));
        // The second argument is a size: with cells of 10 and no offset, X from -5 to 25 starts at
        // -1 and spans 2 + 1 + 1 = 4 cells.
        return new TileBox(
            new TileCell(x, y), new TileCell((int)MathF.Floor(to.X) + 1 - x, (int)MathF.Floor(to.Y) + 1 - y, 1));
    }

    protected override void Frame()
    {
        var seen = GridCellsFromRect(MapCameraUtils.GetCameraBounds(1)).Cells
            .Select(static cell => (cell.X, cell.Y)).ToHashSet();
        // Runs before the filling loop, so that copies freed here can be reused in the same frame.
        foreach (var (cell, instance) in m_UsedInstances.Where(used => !seen.Contains(used.Key)).ToArray())
        {
            instance.IsActive = false;
            m_UsedInstances.Remove(cell);
            m_PooledInstances.Push(instance);
        }
        foreach (var cell in seen.Where(cell => !m_ExclusionCells.Contains(cell) && !m_UsedInstances.ContainsKey(cell)))
        {
            var instance = m_PooledInstances.TryPop(out var pooled) ? pooled : prefab.CopyUnder(SceneObject);
            instance.Transform.Position =
                new Vector3((new Vector2(cell.X, cell.Y) + new Vector2(0.5f)) * gridSize + gridOffset, 0);
            instance.IsActive = true;
            m_UsedInstances.Add(cell, instance);
        }
    }
}
