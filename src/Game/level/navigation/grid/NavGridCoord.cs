/*
 * Identifies a grid point by row and column, and doubles as an offset: the searches add the unit
 * steps to a point to reach its neighbours. The row comes first here, whereas the constructor of
 * NavGridArea takes the column first.
 */
namespace Marrowick.Game;

/// <summary>Point of a <see cref="NavGrid"/>. Rows are counted upwards, columns to the right.</summary>
public readonly record struct NavGridCoord(int row, int col)
{
    public static NavGridCoord Left => new(0, -1);

    public static NavGridCoord Right => new(0, 1);

    public static NavGridCoord Above => new(1, 0);

    public static NavGridCoord Below => new(-1, 0);

    public static NavGridCoord AboveLeft => new(1, -1);

    public static NavGridCoord AboveRight => new(1, 1);

    public static NavGridCoord BelowLeft => new(-1, -1);

    public static NavGridCoord BelowRight => new(-1, 1);

    public static NavGridCoord operator +(NavGridCoord a, NavGridCoord b) => new(a.row + b.row, a.col + b.col);

    public static NavGridCoord operator -(NavGridCoord a, NavGridCoord b) => new(a.row - b.row, a.col - b.col);

    /// <summary>
    /// Symmetric: (2, 5) and (5, 2) both give 7. Equality still tells them apart.
    /// </summary>
    public override int GetHashCode() => row ^ col;
}
