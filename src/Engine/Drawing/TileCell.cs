namespace Marrowick.Engine;

/// <summary>Position on a <see cref="TileMap"/>, relative to its origin. Higher z values are further back.</summary>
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
