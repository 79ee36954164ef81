namespace Marrowick.Game;

/// <summary>State that a tile displays.</summary>
public enum TileLook
{
    Normal,
    Selected,
    Owned,
    Locked,
}
