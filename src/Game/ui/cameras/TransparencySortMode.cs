namespace Marrowick.Game;

/// <summary>Draw order of a camera.</summary>
public enum TransparencySortMode
{
    /// <summary>Sorts by distance. No camera uses perspective, so the next two values mean the same.</summary>
    Default,
    Perspective,
    Orthographic,

    /// <summary>Draws higher objects first, as in town and in venues.</summary>
    CustomAxis,
}
