namespace Marrowick.Game;

/// <summary>What lies behind what, for a camera.</summary>
public enum TransparencySortMode
{
    /// <summary>What is further away. No camera has a perspective, so the next two mean the same.</summary>
    Default,
    Perspective,
    Orthographic,

    /// <summary>What stands higher up, as in town and in venues.</summary>
    CustomAxis,
}
