namespace Marrowick.Content;

/// <summary>What one sees a tile to be.</summary>
internal enum TileLook
{
    Normal,
    Selected,
    Owned,
    Locked,
}
