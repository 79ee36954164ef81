using System.Numerics;

namespace Marrowick.Engine;

/// <summary>A cell of a <see cref="TileMap"/> that is not empty.</summary>
internal record struct PlacedTile
{
    public TileCell Cell;
    public TileAsset? Tile;
    public Colour Colour;
    public bool IsLocked;

    /// <summary>None: as the tile was drawn.</summary>
    public Matrix3x2? Place;
}
