namespace Marrowick.Game;

/// <summary>What one sees a tile to be.</summary>
public enum TileLook
{
    Normal,
    Selected,
    Owned,
    Locked,
}
