/*
 * Describes a block by its first cell and its size, and lists its cells or the points that bound
 * it.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Rectangular block of tile map cells.</summary>
public record struct TileBox(TileCell Position, TileCell Size)
{
    public TileCell Position = Position;
    public TileCell Size = Size;

    /// <summary>Cells row by row.</summary>
    public readonly IEnumerable<TileCell> Cells
    {
        get
        {
            // Copied to locals because lambdas in a struct cannot capture its fields. A size of 0
            // on any axis yields no cells.
            var (start, size) = (Position, Size);
            return
                from z in Enumerable.Range(start.Z, size.Z)
                from y in Enumerable.Range(start.Y, size.Y)
                from x in Enumerable.Range(start.X, size.X)
                select new TileCell(x, y, z);
        }
    }

    /// <summary>
    /// The far ends are exclusive: X 2 with size 3 covers cells 2 to 4 and gives a corner at 5.
    /// </summary>
    public readonly IEnumerable<TileCell> Corners =>
    [
        Position,
        new(Position.X + Size.X, Position.Y + Size.Y, Position.Z + Size.Z),
        new(Position.X + Size.X, Position.Y, Position.Z),
        new(Position.X, Position.Y + Size.Y, Position.Z),
    ];
}
