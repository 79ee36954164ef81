using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>One eased move of the camera on its object.</summary>
public sealed class MapCameraPanZoomTo : Component
{
    /// <summary>Units of the world a second, for the way and for the zoom.</summary>
    private const float Speed = 5;

    private const float ShortestTime = 0.2f;
    private const float LongestTime = 1.5f;

    /// <summary>A move that would take fewer seconds is a jump.</summary>
    private const float NoTime = 0.05f;

    /// <summary>Seconds before anything moves.</summary>
    private const float StartDelay = 0.25f;

    private Camera m_MainCamera = null!;
    private (Vector3 Position, float Size) m_Start;
    private (Vector3 Position, float Size) m_Target;
    private float m_MoveTime;

    /// <summary>Below 0 while it waits.</summary>
    private float m_Elapsed;

    private Action? m_OnHalfway;
    private Action? m_OnComplete;

    public bool IsRunning { get; private set; }

    /// <summary>A move that runs ends here. Its caller hears of that last: he may want another one.</summary>
    public void Begin(
        Vector3 targetCamPos, float targetCamOrthoSize, float moveTimeOverride, Action? onHalfway, Action? onComplete)
    {
        var interrupted = m_OnHalfway + m_OnComplete;
        m_Start = (Transform.Position, m_MainCamera.HalfHeight);
        m_Target = (targetCamPos with { Z = m_Start.Position.Z }, targetCamOrthoSize);
        m_MoveTime = moveTimeOverride > 0 ? moveTimeOverride : TimeForWay();
        (m_Elapsed, m_OnHalfway, m_OnComplete, IsRunning) = (-StartDelay, onHalfway, onComplete, true);
        InvokeUtils.ProtectedInvoke(interrupted);
    }

    public void End()
    {
        var waiting = m_OnHalfway + m_OnComplete;
        (m_OnHalfway, m_OnComplete, IsRunning) = (null, null, false);
        InvokeUtils.ProtectedInvoke(waiting);
    }

    protected override void Created() => m_MainCamera = GetComponent<Camera>()!;

    protected override void Frame()
    {
        if (!IsRunning || (m_Elapsed += Runtime.Clock.FrameTime) < 0)
            return;
        var progress = m_Elapsed < m_MoveTime ? m_Elapsed / m_MoveTime : 1;
        var ease = m_MoveTime < 1 ? ValueTween.Type.Quad_EaseInOut : ValueTween.Type.Cubic_EaseInOut;
        var eased = ValueTween.Get(progress, ease);
        Transform.Position = Vector3.Lerp(m_Start.Position, m_Target.Position, eased);
        m_MainCamera.HalfHeight = float.Lerp(m_Start.Size, m_Target.Size, eased);
        if (progress >= 1)
        {
            End();
        }
        else if (progress >= 0.5f && m_OnHalfway is { } onHalfway)
        {
            m_OnHalfway = null;
            InvokeUtils.ProtectedInvoke(onHalfway);
        }
    }

    private float TimeForWay()
    {
        var way = Vector3.Distance(m_Start.Position, m_Target.Position);
        var time = Math.Max(way, Math.Abs(m_Target.Size - m_Start.Size)) / Speed;
        return time < NoTime ? 0 : Math.Clamp(time, ShortestTime, LongestTime);
    }
}
