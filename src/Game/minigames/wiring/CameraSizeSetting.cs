using System.Numerics;

namespace Marrowick.Game;

public struct CameraSizeSetting
{
    /// <summary>Width by height, with two decimals.</summary>
    public float aspectRatio;

    /// <summary>Half of the height that it shows.</summary>
    public float cameraSize;
    public Vector3 localPositionOffset;
}
