using System.Numerics;

namespace Marrowick.Game;

public struct CameraSizeSetting
{
    /// <summary>Width divided by height, rounded to two decimals.</summary>
    public float aspectRatio;

    /// <summary>Half the visible height.</summary>
    public float cameraSize;
    public Vector3 localPositionOffset;
}
