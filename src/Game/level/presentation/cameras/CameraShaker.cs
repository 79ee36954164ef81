/*
 * Moves the object of this component by a shake, relative to the pose it had when Play was called.
 * Init sets the shake and the callback, Play records the pose, and Frame applies the offsets until
 * the shake is Inactive. Complete, reached from Frame or from Stop, then restores the pose and the
 * zoom, runs the callback and destroys the component.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shakes the camera on its object once and removes itself.</summary>
public sealed class CameraShaker : Component
{
    private Action? m_Callback;
    private CameraShakeInstance? m_ShakeInstance;
    private Vector3 m_OldPosition;
    private Vector3 m_OldRotation;
    private bool m_IsPlaying;

    /// <summary>Most recently created instance.</summary>
    public static CameraShaker? Instance => GameState.Of<Shared>().Latest;

    public static Vector3 MultiplyVectors(Vector3 v, Vector3 w) => v * w;

    /// <param name="shakeInstance">Null for the default shake.</param>
    /// <param name="callback">Called at the end.</param>
    public void Init(CameraShakeInstance? shakeInstance, Action? callback)
    {
        m_ShakeInstance = shakeInstance;
        if (m_ShakeInstance is null)
            GenerateDefaultShakeInstance();
        m_Callback = callback;
    }

    public void GenerateDefaultShakeInstance() => m_ShakeInstance = new CameraShakeInstance(
        magnitude: 1, roughness: 8, sustainTime: 1, fadeInTime: 0, fadeOutTime: 0.5f, Runtime.Drawing.MainCamera);

    public void Play()
    {
        // Going on here would record the shaken pose as the resting one.
        if (m_IsPlaying)
            return;
        // Covers a call of Play without Init.
        if (m_ShakeInstance is null)
            GenerateDefaultShakeInstance();
        (m_OldPosition, m_OldRotation) = (Transform.LocalPosition, Transform.LocalAngles);
        m_IsPlaying = true;
    }

    /// <summary>Stops the shake and restores the camera at once.</summary>
    public void Stop()
    {
        if (m_IsPlaying && m_ShakeInstance is { } shake)
        {
            Complete(shake);
            return;
        }
        // No pose has been changed yet, but the callback is still due.
        InvokeUtils.ProtectedInvoke(m_Callback);
        Destroy();
    }

    protected override void Created() => GameState.Of<Shared>().Latest = this;

    protected override void Frame()
    {
        if (!m_IsPlaying || m_ShakeInstance is not { } shake)
            return;
        if (shake.CurrentState == CameraShakeState.Inactive)
        {
            Complete(shake);
            return;
        }
        // Two steps per frame, so that the rotation is always slightly ahead.
        var move = MultiplyVectors(shake.UpdateShake(), shake.PositionInfluence);
        var turn = MultiplyVectors(shake.UpdateShake(), shake.RotationInfluence);
        // The offset is added to the recorded pose and not to the current one, so it doesn't build
        // up: from a resting X of 3, an offset of 0.2 gives 3.2 in whichever frame. Z keeps its
        // current value, so other code can change it until Complete resets it.
        Transform.LocalPosition =
            new Vector3(m_OldPosition.X + move.X, m_OldPosition.Y + move.Y, Transform.LocalPosition.Z);
        // Only the angle around Z shakes; X and Y keep their current values.
        Transform.LocalAngles = Transform.LocalAngles with { Z = m_OldRotation.Z + turn.Z };
    }

    private void Complete(CameraShakeInstance shake)
    {
        (Transform.LocalPosition, Transform.LocalAngles) = (m_OldPosition, m_OldRotation);
        shake.End();
        (m_ShakeInstance, m_IsPlaying) = (null, false);
        // Runs after the restoring, so that the callback finds the camera at rest.
        InvokeUtils.ProtectedInvoke(m_Callback);
        Destroy();
    }

    private sealed class Shared
    {
        public CameraShaker? Latest;
    }
}
