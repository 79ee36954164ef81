using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Detects swipes anywhere on the screen, as soon as they are long enough. Somebody who drags slowly or keeps the mouse
/// button pressed is understood, too, and so are the arrow keys to the sides. What is no swipe is a click.
/// </summary>
public sealed class SwipeDetector : Component, ISwipeDetector, ITapDetector
{
    private const float ShareOfScreen = 0.02f;
    private const float Nothing = 1e-5f;

    private Vector2 m_TouchStart;
    private DateTimeOffset m_GestureTimeStart;
    private float m_MinSwipeLength = 50;

    /// <summary>False after a swipe, until the pointer is pressed again.</summary>
    private bool m_IsWaiting;

    public Action<SwipeData>? OnSwipeAction { get; set; }

    public Action<Vector2>? OnPointerClickAction { get; set; }

    protected override void Started() => m_MinSwipeLength = Runtime.Display.Size.Width * ShareOfScreen;

    protected override void Frame()
    {
        SwipeByKey(Key.Left, -Vector2.UnitX);
        SwipeByKey(Key.Right, Vector2.UnitX);
        var pointer = Runtime.Input.Pointer;
        if (pointer.WentDown)
            (m_TouchStart, m_GestureTimeStart, m_IsWaiting) = (pointer.Position, Runtime.Clock.UtcDate, true);
        var way = pointer.Position - m_TouchStart;
        var distance = way.Length();
        if (!m_IsWaiting || distance <= m_MinSwipeLength)
        {
            if (m_IsWaiting && !pointer.IsHeld)
                InvokeUtils.ProtectedInvoke(OnPointerClickAction, pointer.Position);
            m_IsWaiting &= pointer.IsHeld;
            return;
        }
        m_IsWaiting = false;
        var seconds = (float)(Runtime.Clock.UtcDate - m_GestureTimeStart).TotalSeconds;
        InvokeUtils.ProtectedInvoke(
            OnSwipeAction, new SwipeData(way / distance, distance / (m_MinSwipeLength * Math.Max(seconds, Nothing))));
    }

    private void SwipeByKey(Key key, Vector2 direction)
    {
        if (Runtime.Input.WentDown(key))
            InvokeUtils.ProtectedInvoke(OnSwipeAction, new SwipeData(direction, 1));
    }
}
