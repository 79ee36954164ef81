namespace Marrowick.Engine;

/// <summary>A tile that a <see cref="TileMap"/> shows in its cells.</summary>
public sealed class TileAsset : DataAsset
{
    /// <summary>Its pivot is at the centre of the cell.</summary>
    public Sprite? Sprite;

    public Colour Colour = Colour.White;

    /// <summary>New cells have a locked colour.</summary>
    public bool LocksColour = true;
}
