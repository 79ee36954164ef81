using System.Numerics;

namespace Marrowick.Engine;

/// <summary>A cell of a <see cref="TileMap"/> that contains a tile.</summary>
internal record struct PlacedTile
{
    public TileCell Cell;
    public TileAsset? Tile;
    public Colour Colour;
    public bool IsLocked;

    /// <summary>Null for no transformation.</summary>
    public Matrix3x2? Place;
}
