namespace Marrowick.Engine;

public enum ImageMode
{
    Simple,

    /// <summary>Nine-slice: the borders of the sprite keep their width, the parts between them stretch.</summary>
    Sliced,

    /// <summary>Shows a fraction of the sprite, cut by a straight line from one side.</summary>
    Filled,

    /// <summary>Shows a fraction of the sprite as a sector, beginning at the middle of a side.</summary>
    Radial,
}
