namespace Marrowick.Engine;

public enum ImageMode
{
    Simple,

    /// <summary>In nine parts: the borders of the sprite keep their width, what lies between them stretches.</summary>
    Sliced,

    /// <summary>A share of it, in a straight line from one side.</summary>
    Filled,

    /// <summary>A share of it, like the hand of a clock, beginning at the middle of a side.</summary>
    Radial,
}
