/*
 * Moves the clicked object up by one unit and back down, half a second each way, and starts no
 * second hop until it has landed.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Hops when clicked.</summary>
public sealed class V88_ctrl : Component, ITapListener
{
    private bool m_IsHopping;

    public void Tapped(Vector2 position) => TappedObject(SceneObject);

    public void TappedObject(SceneObject tapped)
    {
        Log.Debug("tapped on object");
        if (!m_IsHopping)
            StartRoutine(Hop(tapped.Transform));
    }

    private IEnumerator<Wait> Hop(Transform thing)
    {
        const float seconds = 0.5f;
        m_IsHopping = true;
        // Kept so that the way down ends exactly where the hop began, and repeated hops do not
        // drift.
        var start = thing.Position;
        yield return Wait.For(StartRoutine(SmoothMove.Steps(thing, start + Vector3.UnitY, seconds)));
        yield return Wait.For(StartRoutine(SmoothMove.Steps(thing, start, seconds)));
        m_IsHopping = false;
    }
}
