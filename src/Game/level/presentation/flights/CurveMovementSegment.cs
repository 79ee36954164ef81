using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Additional movement on the way to the HUD.</summary>
public sealed class CurveMovementSegment
{
    public float phaseTime;
    public Ease phaseEasyType;
    public float phaseDelay;
    public bool randomDirection;
    public Vector3 direction;
    public float distance;
}
