using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class CircularSwipeParams : DataAsset
{
    /// <summary>Degrees. What bends more is a circle.</summary>
    public float minCircularRotationInAngle = 20;

    /// <summary>So many places of the finger are remembered.</summary>
    public int numberOfPosForSwipe = 30;

    public int minNumberOfPosForSwipe = 10;

    /// <summary>Quarter turns a second.</summary>
    public float minSpeedForSwipe = 0.5f;

    /// <summary>Degrees by which one movement drags at most.</summary>
    public float maxDragAngleInFrame = 20;
}
