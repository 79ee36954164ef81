namespace Marrowick.Game;

/// <summary>Rectangular block of points of a <see cref="NavGrid"/>.</summary>
public readonly struct NavGridArea(int col, int row, int numCols, int numRows)
{
    public readonly NavGridCoord pos = new(row, col);
    public readonly int numRows = numRows;
    public readonly int numCols = numCols;

    public bool IsZeroSized => numRows < 1 || numCols < 1;
}
