using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Moves an object in a straight line.</summary>
internal static class SmoothMove
{
    /// <param name="isStopped">Pauses the movement while it returns true.</param>
    public static IEnumerator<Wait> Steps(Transform thing, Vector3 goal, float seconds, Func<bool>? isStopped = null)
    {
        var start = thing.Position;
        for (var elapsed = 0f; elapsed < seconds;)
        {
            if (isStopped?.Invoke() != true)
            {
                thing.Position = Vector3.Lerp(start, goal, elapsed / seconds);
                elapsed += Runtime.Clock.FrameTime;
            }
            yield return Wait.NextFrame;
        }
        thing.Position = goal;
    }
}
