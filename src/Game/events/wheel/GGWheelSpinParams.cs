using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class GGWheelSpinParams : DataAsset
{
    /// <summary>Seconds of a spin, before those for its further turns.</summary>
    public float baseTimeToRotate = 4;

    /// <summary>Degrees by which the stopper gives way.</summary>
    public float anchorLimit = 30;

    /// <summary>Whole turns of the strongest swipe.</summary>
    public int maxRotationMultiplier = 7;
}
