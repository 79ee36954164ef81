using System.Numerics;

namespace Marrowick.Game;

/// <param name="InstantaneousTime">Seconds of game time.</param>
public readonly record struct FingerPosData(double InstantaneousTime, Vector2 FingerPosInWorld);
