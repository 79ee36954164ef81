/*
 * Reports a tap with its position and the target it touched, so observers need not find the target
 * again.
 */
using System.Numerics;

namespace Marrowick.Game;

public sealed class OnTapEvent(Vector3 position, TouchedTarget touchedTarget) : GameEvent<OnTapEvent>
{
    public readonly Vector3 position = position;
    public readonly TouchedTarget touchedTarget = touchedTarget;

    public static void Post(Vector3 position, TouchedTarget touchedTarget) =>
        new OnTapEvent(position, touchedTarget).PostInternal(EVENT_ID);
}
