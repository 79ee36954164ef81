using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Walkable area of a floor: a grid of points in local space, with variable distances between columns and rows. Each
/// point can be blocked on any of 32 layers.
/// </summary>
public sealed partial class NavGrid : Component
{
    [Authored] private float[] m_ColXPositions = [];
    [Authored] private float[] m_RowYPositions = [];

    /// <summary>Perspective in which obstacles are drawn, if any.</summary>
    [Authored] internal ACoordSystem? m_CoordSystem;

    /// <summary>Number of cells vertically, one less than the number of points.</summary>
    public int NumRows => NumPointsY - 1;

    /// <summary>Number of cells horizontally, one less than the number of points.</summary>
    public int NumCols => NumPointsX - 1;

    public int NumPointsX => m_ColXPositions.Length;

    public int NumPointsY => m_RowYPositions.Length;

    public IReadOnlyList<float> ColXPositions => m_ColXPositions;

    public IReadOnlyList<float> RowYPositions => m_RowYPositions;

    public ACoordSystem? CoordSystem => m_CoordSystem;

    private static List<NavGrid> EnabledInstances => GameState.Of<Registry>().Enabled;

    public static bool HasEnabledInstances() => EnabledInstances.Count > 0;

    /// <summary>
    /// Returns the enabled grid with the nearest free point. A single grid is returned without checking for free
    /// points.
    /// </summary>
    public static NavGrid? FindClosestGrid(Vector3 worldPos)
    {
        var grids = EnabledInstances;
        if (grids.Count == 1)
            return grids[0];
        NavGrid? closest = null;
        var least = float.MaxValue;
        foreach (var grid in grids)
        {
            if (!grid.GetClosestWorldGridPoint(kAllLayers, worldPos, out var found))
                continue;
            var distance = Vector3.DistanceSquared(found.position, worldPos);
            if (distance < least)
                (closest, least) = (grid, distance);
        }
        return closest;
    }

    public static int GetNumAscendingGaps(float[] positions) => positions.Length - 1;

    /// <summary>
    /// Sets the positions in ascending order. The arrays are not copied. Blocked points are kept only if the number of
    /// points stays the same.
    /// </summary>
    public void SetLocalPositions(float[] colXPositions, float[] rowYPositions)
    {
        (m_ColXPositions, m_RowYPositions) = (colXPositions, rowYPositions);
        Normalise();
    }

    /// <summary>Returns the nearest point to the lower left, clamped to the grid.</summary>
    public NavGridCoord GetGridCoordForLocalPos(float x, float y) =>
        new(Floor(m_RowYPositions, y), Floor(m_ColXPositions, x));

    /// <summary>
    /// Returns the nearest point to the upper right. Beyond the grid, the index is one past the last.
    /// </summary>
    public NavGridCoord GetCeilingGridCoordForLocalPos(float x, float y) =>
        new(Ceiling(m_RowYPositions, y), Ceiling(m_ColXPositions, x));

    /// <summary>Returns the nearest point. Halfway between two, the higher index is used.</summary>
    public NavGridCoord GetRoundedGridCoordForLocalPos(float x, float y) =>
        new(Round(m_RowYPositions, y), Round(m_ColXPositions, x));

    public NavGridCoord GetGridCoordForWorldPos(Vector3 worldPos)
    {
        var local = Transform.FromWorld(worldPos);
        return GetGridCoordForLocalPos(local.X, local.Y);
    }

    public NavGridCoord GetCeilingGridCoordForWorldPos(Vector3 worldPos)
    {
        var local = Transform.FromWorld(worldPos);
        return GetCeilingGridCoordForLocalPos(local.X, local.Y);
    }

    public NavGridCoord GetRoundedGridCoordForWorldPos(Vector3 worldPos)
    {
        var local = Transform.FromWorld(worldPos);
        return GetRoundedGridCoordForLocalPos(local.X, local.Y);
    }

    /// <summary>Returns the position of a point. Coordinates outside the grid are clamped.</summary>
    public Vector2 GetLocalPosForGridCoord(NavGridCoord coord) => new(
        m_ColXPositions[Math.Clamp(coord.col, 0, NumCols)], m_RowYPositions[Math.Clamp(coord.row, 0, NumRows)]);

    public Vector3 GetWorldPosForGridCoord(NavGridCoord coord) =>
        Transform.ToWorld(new Vector3(GetLocalPosForGridCoord(coord), 0));

    public float GetManhattanDistBetweenGridPts(NavGridCoord a, NavGridCoord b) =>
        Vector2.Sum(Vector2.Abs(GetLocalPosForGridCoord(b) - GetLocalPosForGridCoord(a)));

    public bool IsGridCoordInBounds(NavGridCoord coord) => (uint)coord.row < NumPointsY && (uint)coord.col < NumPointsX;

    public bool IsGridAreaInBounds(NavGridArea area) => IsGridCoordInBounds(area.pos)
        && area.pos.row + area.numRows <= NumPointsY && area.pos.col + area.numCols <= NumPointsX;

    public override string ToString() =>
        $"{base.ToString()}\nx:{string.Join(", ", m_ColXPositions)}\ny:{string.Join(", ", m_RowYPositions)}";

    protected override void Created() => Normalise();

    protected override void Enabled() => EnabledInstances.Add(this);

    protected override void Disabled() => EnabledInstances.Remove(this);

    private static int Ceiling(float[] positions, float value) =>
        ArrayUtils.FindLowerBound(positions, value, 0, -1) is >= 0 and var index ? index : positions.Length;

    private static int Floor(float[] positions, float value)
    {
        var index = Ceiling(positions, value);
        return index < positions.Length && positions[index] == value ? index : Math.Max(index - 1, 0);
    }

    private static int Round(float[] positions, float value)
    {
        var index = Floor(positions, value);
        var isNextNearer = index + 1 < positions.Length && positions[index + 1] - value <= value - positions[index];
        return isNextNearer ? index + 1 : index;
    }

    /// <summary>Ensures that there is at least one cell and a mask for every point.</summary>
    private void Normalise()
    {
        Array.Resize(ref m_ColXPositions, Math.Max(NumPointsX, 2));
        Array.Resize(ref m_RowYPositions, Math.Max(NumPointsY, 2));
        if (m_GridBlockingMask.Length != NumPointsX * NumPointsY)
            m_GridBlockingMask = new int[NumPointsX * NumPointsY];
    }

    private sealed class Registry
    {
        public List<NavGrid> Enabled { get; } = [];
    }
}
