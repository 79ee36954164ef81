/*
 * Keeps the camera centred on a moving object while its half height goes linearly from the current
 * value to the requested one. Begin stores the run and its callback, Frame advances it, and End
 * closes it when time is up, the target is gone or a caller stops it.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Follows a moving object with the camera while zooming.</summary>
public sealed class MapCameraFollow : Component
{
    private Camera m_MainCamera = null!;
    private SceneObject? m_Target;
    private float m_StartOrthoSize;
    private float m_TargetOrthoSize;
    private float m_FollowDuration;
    private float m_Elapsed;
    private Action? m_OnComplete;

    public bool IsRunning { get; private set; }

    /// <param name="followDuration">Seconds. With 0 it ends at once, without moving the camera.</param>
    public void Begin(SceneObject targetGameObj, float targetCamOrthoSize, float followDuration, Action? onComplete)
    {
        // Kept aside and called only after the new run is stored, so a callback that calls Begin
        // itself is not overwritten.
        var interrupted = m_OnComplete;
        (m_Target, m_StartOrthoSize, m_TargetOrthoSize) = (targetGameObj, m_MainCamera.HalfHeight, targetCamOrthoSize);
        (m_FollowDuration, m_Elapsed, m_OnComplete, IsRunning) = (followDuration, 0, onComplete, true);
        InvokeUtils.ProtectedInvoke(interrupted);
        if (m_FollowDuration <= 0)
            End();
    }

    public void End()
    {
        // The state is cleared before the call, so a callback can start another follow, and a
        // second End does not report the same run twice.
        var waiting = m_OnComplete;
        (m_OnComplete, IsRunning) = (null, false);
        InvokeUtils.ProtectedInvoke(waiting);
    }

    protected override void Created() => m_MainCamera = GetComponent<Camera>()!;

    protected override void Frame()
    {
        if (!IsRunning)
            return;
        if (m_Target == null)
        {
            End();
            return;
        }
        m_Elapsed += Runtime.Clock.FrameTime;
        var progress = Math.Min(m_Elapsed / m_FollowDuration, 1);
        Transform.Position = new Vector3(m_Target.Transform.Position.AsVector2(), Transform.Position.Z);
        m_MainCamera.HalfHeight = float.Lerp(m_StartOrthoSize, m_TargetOrthoSize, progress);
        if (progress >= 1)
            End();
    }
}
