using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Eased camera move. Belongs on the camera.</summary>
public sealed class MapCameraPanZoomTo : Component
{
    /// <summary>World units per second, for both movement and zoom.</summary>
    private const float Speed = 5;

    private const float MinTime = 0.2f;
    private const float MaxTime = 1.5f;

    /// <summary>Moves shorter than this many seconds jump to the target.</summary>
    private const float NoTime = 0.05f;

    /// <summary>Maximum seconds to wait for both ends of the move to load.</summary>
    private const float c_StartDelay = 1;

    /// <summary>Minimum part of the delay that always passes.</summary>
    private const float MinDelay = 0.25f;

    /// <summary>Share of both ends that must be loaded before moving.</summary>
    private const float EnoughLoaded = 0.95f;

    /// <summary>Covers both ends while they are loading.</summary>
    [Authored] internal SceneObject? m_PanZoomFogPrefab;

    private Camera m_MainCamera = null!;
    private (Vector3 Position, float Size) m_Start;
    private (Vector3 Position, float Size) m_Target;
    private ValueTween.Type m_TweenType;
    private float m_TweenTime;
    private float m_TweenStep;
    private float m_Waited;
    private SceneObject? m_PanZoomFogInstance;
    private Action? m_OnHalfway;
    private Action? m_OnComplete;

    public bool IsRunning { get; private set; }

    /// <summary>
    /// Starts a move and ends a running one. The latter's callbacks run last, since they may start another move.
    /// </summary>
    /// <param name="tweenTypeString">Name of a <see cref="ValueTween.Type"/>; empty for the default.</param>
    /// <param name="moveTimeOverride">Seconds; 0 to derive the time from the distance.</param>
    public void Begin(
        Vector3 targetCamPos, float targetCamOrthoSize, string tweenTypeString, float moveTimeOverride,
        Action? onHalfway, Action? onComplete)
    {
        var interrupted = m_OnHalfway + m_OnComplete;
        m_Start = (Transform.Position, m_MainCamera.HalfHeight);
        m_Target = (targetCamPos with { Z = m_Start.Position.Z }, targetCamOrthoSize);
        var time = moveTimeOverride > 0 ? moveTimeOverride : TimeForWay();
        (m_TweenTime, m_TweenStep) = time > 0 ? (0, 1 / time) : (1, 0);
        m_TweenType = FindTweenType(tweenTypeString, time);
        (m_Waited, m_OnHalfway, m_OnComplete, IsRunning) = (0, onHalfway, onComplete, true);
        AskForBothEnds();
        InvokeUtils.ProtectedInvoke(interrupted);
    }

    public void End()
    {
        if (!IsRunning)
            return;
        var waiting = m_OnHalfway + m_OnComplete;
        (m_OnHalfway, m_OnComplete, IsRunning) = (null, null, false);
        GameObjectUtils.SafeDestroy(m_PanZoomFogInstance);
        var town = MapStreamingManager.Instance;
        if (town != null)
            town.ClearCameraBoundsOverrides();
        InvokeUtils.ProtectedInvoke(waiting);
    }

    protected override void Created() => m_MainCamera = GetComponent<Camera>()!;

    protected override void Frame()
    {
        if (!IsRunning || IsWaiting())
            return;
        m_TweenTime = Math.Min(m_TweenTime + Runtime.Clock.FrameTime * m_TweenStep, 1);
        var eased = ValueTween.Get(m_TweenTime, m_TweenType);
        Transform.Position = Vector3.Lerp(m_Start.Position, m_Target.Position, eased);
        m_MainCamera.HalfHeight = float.Lerp(m_Start.Size, m_Target.Size, eased);
        if (m_TweenTime >= 1)
        {
            End();
        }
        else if (m_TweenTime >= 0.5f && m_OnHalfway is { } onHalfway)
        {
            m_OnHalfway = null;
            InvokeUtils.ProtectedInvoke(onHalfway);
        }
    }

    private static ValueTween.Type FindTweenType(string name, float time)
    {
        if (name.Length > 0)
        {
            if (Enum.TryParse<ValueTween.Type>(name, out var wanted))
                return wanted;
            Log.Warning("invalid tween type: " + name);
        }
        return time < 1 ? ValueTween.Type.Quad_EaseInOut : ValueTween.Type.Cubic_EaseInOut;
    }

    private bool IsWaiting()
    {
        if (m_Waited >= c_StartDelay)
            return false;
        m_Waited += Runtime.Clock.FrameTime;
        var town = MapStreamingManager.Instance;
        if (m_Waited >= MinDelay && (town == null || town.CalculatePercentLoaded() > EnoughLoaded))
            m_Waited = c_StartDelay;
        return true;
    }

    private void AskForBothEnds()
    {
        var target = MapCameraUtils.GetCameraBoundsOfSize_MaintainAspectRatio(
            m_Target.Position.AsVector2(), m_Target.Size);
        List<Rect> ends = [MapCameraUtils.GetCameraBounds(1), target];
        var town = MapStreamingManager.Instance;
        if (town != null)
            town.SetCameraBoundsOverrides(ends);
        GameObjectUtils.SafeDestroy(m_PanZoomFogInstance);
        if (m_PanZoomFogPrefab == null)
            return;
        m_PanZoomFogInstance = m_PanZoomFogPrefab.Copy();
        var grid = m_PanZoomFogInstance.GetComponent<MapInstancedGrid>();
        if (grid != null)
            grid.SetExclusionRects(ends);
    }

    private float TimeForWay()
    {
        var way = Vector2.Distance(m_Start.Position.AsVector2(), m_Target.Position.AsVector2());
        var time = Math.Max(way, Math.Abs(m_Target.Size - m_Start.Size)) / Speed;
        return time < NoTime ? 0 : Math.Clamp(time, MinTime, MaxTime);
    }
}
