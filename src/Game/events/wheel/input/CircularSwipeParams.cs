using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class CircularSwipeParams : DataAsset
{
    /// <summary>Degrees above which a swipe counts as circular.</summary>
    public float minCircularRotationInAngle = 20;

    /// <summary>Number of remembered finger positions.</summary>
    public int numberOfPosForSwipe = 30;

    public int minNumberOfPosForSwipe = 10;

    /// <summary>Quarter turns per second.</summary>
    public float minSpeedForSwipe = 0.5f;

    /// <summary>Maximum degrees of a drag in one frame.</summary>
    public float maxDragAngleInFrame = 20;
}
