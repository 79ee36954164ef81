/*
 * Turns raw touches into the state of a fixed set of TouchedTarget slots. Update passes each touch
 * to ProcessOneTouch, which claims a slot when the touch begins, casts into the world while it
 * lasts and clears the slot when it ends. Readers poll the slots through GetTargets, or listen to
 * OnTouchEnded for releases.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tracks up to three fingers over colliders in the world. Ignores touches that start on a canvas.</summary>
public sealed class ButtonRaycast
{
    private const int MaxSimultaneousTouches = 3;

    private readonly TouchedTarget[] m_Targets =
        [.. Enumerable.Range(0, MaxSimultaneousTouches).Select(_ => new TouchedTarget())];

    /// <summary>Receives the position on the screen.</summary>
    public event Action<Vector3, TouchedTarget>? OnTouchEnded;

    public TouchedTarget[] GetTargets() => m_Targets;

    /// <summary>Call once a frame.</summary>
    public void Update()
    {
        foreach (var touch in Runtime.Input.Touches)
        {
            if (!touch.IsFromWheel)
                ProcessOneTouch(touch.Phase, touch.Finger, new Vector3(touch.Position, 0));
        }
    }

    /// <summary>Call before <see cref="Update"/> is no longer called, as later releases would be missed.</summary>
    public void ReleaseAll()
    {
        foreach (var target in m_Targets)
        {
            if (target.touchedDuringThisFrame)
                EndTouch(target, new Vector3(Runtime.Input.Pointer.Position, 0));
        }
    }

    public void ProcessOneTouch(TouchPhase phase, int fingerId, Vector3 position)
    {
        var isOverCanvas = Runtime.Pointers.IsOverCanvas(fingerId);
        // Only a touch that begins off the canvas may claim a slot; later phases just look up the
        // slot of their finger.
        var target = phase != TouchPhase.Began ? GetTarget(fingerId, allowNewTarget: false)
            : isOverCanvas ? null
            : BeginTouch(fingerId);
        if (target is null)
            return;
        if (phase is TouchPhase.Ended or TouchPhase.Cancelled)
        {
            EndTouch(target, position);
            return;
        }

        target.touchPhase = phase;
        // A finger that slides over a canvas keeps its slot, with the object and duration of its
        // last cast.
        if (!target.touchedDuringThisFrame || isOverCanvas)
            return;
        Cast(target, position);
        // The first frame adds no time, so isTapHold is still false when the object is first hit.
        // It turns true on a later frame, once the clock has advanced.
        if (phase == TouchPhase.Began)
            return;
        target.touchDuration += Runtime.Clock.FrameTime;
        target.isTapHold = target.touchDuration > 0;
    }

    /// <summary>A slot stays assigned to its finger until another finger needs it.</summary>
    public TouchedTarget? GetTarget(int fingerId, bool allowNewTarget)
    {
        foreach (var target in m_Targets)
        {
            if (target.fingerId == fingerId)
                return target;
        }
        // Reached only if no slot carries this finger's id. With three fingers down, a fourth
        // finds no free slot and gets null, so its touch is ignored.
        var free = allowNewTarget ? Array.Find(m_Targets, target => !target.touchedDuringThisFrame) : null;
        free?.fingerId = fingerId;
        return free;
    }

    /// <summary>
    /// Marks the slot as taken, which keeps other fingers from claiming it until EndTouch.
    /// </summary>
    public TouchedTarget? BeginTouch(int fingerId)
    {
        var target = GetTarget(fingerId, allowNewTarget: true);
        target?.touchedDuringThisFrame = true;
        return target;
    }

    private static void Cast(TouchedTarget target, Vector3 position)
    {
        var camera = Runtime.Drawing.MainCamera;
        if (camera != null)
            target.fingerPosition = camera.ScreenToWorld(position).AsVector2();
        // The zero direction makes this a test of a single point. Without a camera nothing is hit,
        // and fingerPosition keeps its last value.
        var hit = camera == null ? null : Runtime.Physics.Cast(target.fingerPosition, Vector2.Zero);
        target.raycastCollided = hit is not null;
        target.gameObject = hit is null ? null : hit.Value.Collider.SceneObject;
    }

    /// <summary>
    /// Resets the slot before raising the event, so listeners find gameObject null and must rely on
    /// the position or on what they stored earlier.
    /// </summary>
    private void EndTouch(TouchedTarget target, Vector3 position)
    {
        (target.touchedDuringThisFrame, target.isTapHold) = (false, false);
        (target.gameObject, target.touchDuration) = (null, 0);
        OnTouchEnded?.Invoke(position, target);
    }
}
