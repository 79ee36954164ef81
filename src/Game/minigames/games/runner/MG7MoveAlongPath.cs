using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Moves a strip of scenery along a loop of points.</summary>
public sealed class MG7MoveAlongPath : Component, IMiniGameplayEventsReceiver, IMiniGameParamsReceiver
{
    private const float Near = 0.1f;

    [Authored] internal Transform[] m_Path = [];

    /// <summary>Direction in which the first point is searched.</summary>
    [Authored] internal Vector3 m_StartFollowDire = -Vector3.UnitY;

    /// <summary>Direction in which the points are sorted.</summary>
    [Authored] internal Vector3 m_SortDirection = Vector3.UnitY;

    /// <summary>Units per second.</summary>
    private float m_Speed = 1;
    private Routine? m_Following;

    public void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper)
    {
        if (paramsHelper is not null)
            m_Speed = paramsHelper.GetFloatParameter(ParameterName.Sidebgspeed);
    }

    public void GameStartEvent() => m_Following ??= StartRoutine(FollowPath());

    public IEnumerator<Wait> FollowPath()
    {
        var direction = Normalise(m_StartFollowDire);
        var next = -1;
        for (var i = 0; i < m_Path.Length; i++)
        {
            if (Vector3.Dot(WayTo(i), direction) > 0 && (next < 0 || WayTo(i).Length() < WayTo(next).Length()))
                next = i;
        }
        if (next < 0)
        {
            DebugUtils.LogError("No point found in the specified direction");
            yield break;
        }
        while (true)
        {
            // Limits the loop, in case all points are close together.
            for (var passed = 0; passed < m_Path.Length && WayTo(next).Length() <= Near; passed++)
            {
                next = (next + 1) % m_Path.Length;
                if (next == 0)
                    Transform.Position = m_Path[0].Position;
            }
            if (MiniGameplayManager.IsPlaying)
            {
                var (way, step) = (WayTo(next), m_Speed * Runtime.Clock.FrameTime);
                Transform.Position += way.Length() <= step ? way : way / way.Length() * step;
            }
            yield return Wait.NextFrame;
        }

        Vector3 WayTo(int point) => m_Path[point].Position - Transform.Position;
    }

    protected override void Started()
    {
        var order = Normalise(m_SortDirection);
        m_Path = [.. m_Path.OrderBy(point => Vector3.Dot(point.Position, order))];
    }

    private static Vector3 Normalise(Vector3 way)
    {
        const float nothing = 1e-5f;
        return way.Length() <= nothing ? Vector3.Zero : Vector3.Normalize(way);
    }
}
