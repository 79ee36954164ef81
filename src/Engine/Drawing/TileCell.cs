namespace Marrowick.Engine;

/// <summary>A place on a <see cref="TileMap"/>, counted from its origin. Higher z lie further back.</summary>
public record struct TileCell
{
    public int X;
    public int Y;
    public int Z;

    public TileCell(int x, int y, int z = 0)
    {
        X = x;
        Y = y;
        Z = z;
    }
}
