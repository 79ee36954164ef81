using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class GGWheelSpinParams : DataAsset
{
    /// <summary>Seconds of a spin without its additional turns.</summary>
    public float baseTimeToRotate = 4;

    /// <summary>Degrees by which the pointer can be pushed aside.</summary>
    public float anchorLimit = 30;

    /// <summary>Number of full turns after the strongest swipe.</summary>
    public int maxRotationMultiplier = 7;
}
