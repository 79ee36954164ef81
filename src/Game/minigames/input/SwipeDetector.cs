using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Detects quick swipes anywhere on the screen.</summary>
public sealed class SwipeDetector : Component, ISwipeDetector
{
    private const float LongestSeconds = 1;
    private const float ShareOfScreen = 0.02f;
    private const float Nothing = 1e-5f;

    private Vector2 m_TouchStart;
    private DateTimeOffset m_GestureTimeStart;
    private float m_MinSwipeLength = 50;

    public Action<SwipeData>? OnSwipeAction { get; set; }

    protected override void Started() => m_MinSwipeLength = Runtime.Display.Size.Width * ShareOfScreen;

    protected override void Frame()
    {
        var pointer = Runtime.Input.Pointer;
        if (pointer.WentDown)
            (m_TouchStart, m_GestureTimeStart) = (pointer.Position, Runtime.Clock.UtcDate);
        if (!pointer.WentUp)
            return;
        var way = pointer.Position - m_TouchStart;
        var (distance, seconds) = (way.Length(), (float)(Runtime.Clock.UtcDate - m_GestureTimeStart).TotalSeconds);
        if (distance <= m_MinSwipeLength || seconds > LongestSeconds)
            return;
        var direction = distance <= Nothing ? Vector2.Zero : way / distance;
        InvokeUtils.ProtectedInvoke(
            OnSwipeAction, new SwipeData(direction, distance / (m_MinSwipeLength * Math.Max(seconds, Nothing))));
    }
}
