/*
 * Tweens local angles towards an equivalent of the requested end, at most 180 degrees from the
 * start on each axis.
 */
using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Rotates by the shorter way, unless it is relative.</summary>
internal sealed class AngleTween(Transform target, Vector3 end, float seconds) : TargetTween<Transform, Vector3>(
    target, static t => t.LocalAngles, static (t, angles) => t.LocalAngles = angles, end, seconds)
{
    /// <summary>
    /// From 350 to 10, the remainder of −340 is 20, so the end becomes 370.
    /// </summary>
    private protected override Vector3 EndFrom(Vector3 start, Vector3 end) => start + new Vector3(
        MathF.IEEERemainder(end.X - start.X, 360),
        MathF.IEEERemainder(end.Y - start.Y, 360),
        MathF.IEEERemainder(end.Z - start.Z, 360));
}
