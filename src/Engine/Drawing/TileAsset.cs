namespace Marrowick.Engine;

/// <summary>What a <see cref="TileMap"/> can show in its cells.</summary>
public sealed class TileAsset : DataAsset
{
    /// <summary>Its pivot lies in the middle of the cell.</summary>
    public Sprite? Sprite;

    public Colour Colour = Colour.White;

    /// <summary>Cells keep this colour until somebody unlocks them.</summary>
    public bool LocksColour = true;
}
