/*
 * Stores which layers block each grid point and answers queries about it. World rectangles become
 * local ones, local ones become areas of points, and Change edits the masks of an area. A point
 * blocks a query only on a layer that is requested, set at the point and enabled, so switching a
 * layer off needs no change to the points.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Blocking of grid points. Layers are numbered from 1: layer n is bit n − 1 of a mask. Areas are clipped to
/// the grid.</remarks>
public sealed partial class NavGrid
{
    public const int kNumBlockingLayers = 32;
    public const int kAllLayers = -1;

    private const int CornerIterations = 8;

    /// <summary>One mask per point, row by row.</summary>
    [Authored] private int[] m_GridBlockingMask = [];

    [Authored] private int m_EnabledLayersMask = kAllLayers;

    /// <summary>
    /// Layer 1 gives 1, layer 3 gives 4 and layer 32 the sign bit. Layers must be in 1 to 32, since
    /// shift counts wrap: 0 would give the bit of layer 32.
    /// </summary>
    public static int GetLayerMaskFromIndex(int layer) => 1 << (layer - 1);

    public bool IsLayerEnabled(int layer) => (m_EnabledLayersMask & GetLayerMaskFromIndex(layer)) != 0;

    /// <summary>Enables or disables a layer. A disabled layer does not block, but keeps its points.</summary>
    public void SetLayerEnabled(int layer, bool isEnabled) =>
        m_EnabledLayersMask = WithBits(m_EnabledLayersMask, GetLayerMaskFromIndex(layer), isEnabled);

    /// <summary>Returns true for all points outside the grid.</summary>
    public bool IsGridPointBlocked(NavGridCoord coord, int layerMask) =>
        !IsGridCoordInBounds(coord) || IsGridIndexBlockedForLayers(IndexOf(coord), layerMask);

    public bool IsGridPointBlockedForLayers(int row, int col, int layerMask) =>
        IsGridPointBlocked(new NavGridCoord(row, col), layerMask);

    /// <summary>
    /// The index must be valid. IsGridPointBlocked checks the bounds before it calls this.
    /// </summary>
    public bool IsGridIndexBlockedForLayers(int pointIndex, int layerMask) =>
        (layerMask & m_GridBlockingMask[pointIndex] & m_EnabledLayersMask) != 0;

    /// <summary>
    /// The point must lie in the grid, as nothing is clipped here. With 5 points per row, column 5
    /// of row 0 would have index 5, which is column 0 of row 1.
    /// </summary>
    public void BlockLayersForGridPoint(int row, int col, int layerMask, bool isBlocking)
    {
        ref var mask = ref m_GridBlockingMask[IndexOf(new NavGridCoord(row, col))];
        mask = WithBits(mask, layerMask, isBlocking);
    }

    public void BlockLayersForGridArea(int layerMask, NavGridArea area) => Change(area, clear: 0, set: layerMask);

    public void UnblockLayersForGridArea(int layerMask, NavGridArea area) => Change(area, clear: layerMask, set: 0);

    public void SetBlockedLayersForGridArea(int layerMask, NavGridArea area) =>
        Change(area, clear: kAllLayers, set: layerMask);

    public void BlockLayersForLocalRectArea(int layerMask, Rect rect) =>
        BlockLayersForGridArea(layerMask, GetGridAreaWithinLocalRect(rect));

    public void UnblockLayersForLocalRectArea(int layerMask, Rect rect) =>
        UnblockLayersForGridArea(layerMask, GetGridAreaWithinLocalRect(rect));

    public void SetBlockedLayersForLocalRectArea(int layerMask, Rect rect) =>
        SetBlockedLayersForGridArea(layerMask, GetGridAreaWithinLocalRect(rect));

    public void BlockLayersForWorldRectArea(int layerMask, Rect rect) =>
        BlockLayersForLocalRectArea(layerMask, LossyConvertWorldRectToLocal(rect));

    public void UnblockLayersForWorldRectArea(int layerMask, Rect rect) =>
        UnblockLayersForLocalRectArea(layerMask, LossyConvertWorldRectToLocal(rect));

    public void SetBlockedLayersForWorldRectArea(int layerMask, Rect rect) =>
        SetBlockedLayersForLocalRectArea(layerMask, LossyConvertWorldRectToLocal(rect));

    public void UnblockLayers(int layerMask) =>
        UnblockLayersForGridArea(layerMask, new NavGridArea(0, 0, NumPointsX, NumPointsY));

    public int[] CloneGridBlockingMask() => [.. m_GridBlockingMask];

    /// <summary>
    /// Needs at least as many masks as there are points, or the copy throws. Surplus entries are
    /// ignored.
    /// </summary>
    public void SetGridBlockingMask(int[] masks) => Array.Copy(masks, m_GridBlockingMask, m_GridBlockingMask.Length);

    /// <summary>Returns the points in the rectangle, including its left and lower edges only.</summary>
    public NavGridArea GetGridAreaWithinLocalRect(Rect rect)
    {
        if (rect.Width <= 0 || rect.Height <= 0)
            return default;
        // Both ends are rounded up, which makes the range half-open. With columns at 0, 1, 2 and
        // 3, a rectangle from 1 to 3 gives first 1 and size 2, so columns 1 and 2. Adjoining
        // rectangles therefore share no points.
        var first = GetCeilingGridCoordForLocalPos(rect.X, rect.Y);
        var size = GetCeilingGridCoordForLocalPos(rect.Max.X, rect.Max.Y) - first;
        // A rectangle that fits between two neighbouring columns, such as 1.2 to 1.8, has both
        // ends rounded to the same index and contains no point.
        if (size.row <= 0 || size.col <= 0)
            size = default;
        return new NavGridArea(first.col, first.row, size.col, size.row);
    }

    internal int IndexOf(NavGridCoord coord) => coord.row * NumPointsX + coord.col;

    private static int WithBits(int mask, int bits, bool areSet) => areSet ? mask | bits : mask & ~bits;

    private void Change(NavGridArea area, int clear, int set)
    {
        var (firstRow, firstCol) = (Math.Max(area.pos.row, 0), Math.Max(area.pos.col, 0));
        for (var row = firstRow; row < Math.Min(firstRow + area.numRows, NumPointsY); row++)
        {
            for (var col = firstCol; col < Math.Min(firstCol + area.numCols, NumPointsX); col++)
            {
                ref var mask = ref m_GridBlockingMask[IndexOf(new NavGridCoord(row, col))];
                // Clearing comes first, so a bit in both masks ends up set. With all bits cleared
                // and 1 to set, a mask of 6 becomes 1.
                mask = mask & ~clear | set;
            }
        }
    }

    /// <summary>
    /// Converts a rectangle. If it is rotated or distorted, the result is the bounding box of its corners.
    /// </summary>
    private Rect LossyConvertWorldRectToLocal(Rect rect)
    {
        // Starting from the infinities, the first corner replaces both limits.
        var (min, max) = (Vector2.PositiveInfinity, Vector2.NegativeInfinity);
        ReadOnlySpan<Vector2> corners = [rect.Min, new(rect.Max.X, rect.Y), rect.Max, new(rect.X, rect.Max.Y)];
        foreach (var corner in corners)
        {
            var flat = new Vector3(corner, 0);
            // The perspective must be undone before the transform, which only converts from flat
            // world space.
            if (m_CoordSystem != null)
                flat = m_CoordSystem.UnconvertWorldPoint(flat, 0, CornerIterations);
            var local = Transform.FromWorld(flat).AsVector2();
            (min, max) = (Vector2.Min(min, local), Vector2.Max(max, local));
        }
        return new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }
}
