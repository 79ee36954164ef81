using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Steers the crab with the mouse, as the buttons do. It runs to where the player clicks, and follows a pointer that is held.
/// A press where it already stands makes it jump.
/// </summary>
public sealed class MG9CourtInput : Component, IAxisInputDetector, IAxisInputListener
{
    /// <summary>Distance from its goal at which the crab has arrived.</summary>
    private const float Near = 0.15f;

    /// <summary>Distance from the middle of the crab to the tip of a claw.</summary>
    private const float HalfWidth = 1.65f;

    [Authored] internal MG9CrabController m_Crab = null!;

    /// <summary>The player's end of the field.</summary>
    [Authored] internal Collider m_Wall = null!;

    /// <summary>Where the crab runs, and the direction in which it does: -1, 0 or 1.</summary>
    private float? m_Goal;
    private int m_Direction;

    private bool m_IsFollowing, m_IsSending;

    public Action<AxisData>? AxisInputDetectedAction { get; set; }

    private float PlaceOfCrab => m_Crab.m_Shell.Bounds.Centre.X;

    /// <summary>Keys and buttons take over.</summary>
    public void AxisInputDetected(AxisData data)
    {
        if (!m_IsSending && data.axis != MiniGameAxis.Jump)
            (m_Goal, m_Direction, m_IsFollowing) = (null, 0, false);
    }

    /// <summary>Whether a press there makes the crab jump.</summary>
    internal static bool IsAtCrab(MG9CrabController crab, float place) =>
        MathF.Abs(place - crab.m_Shell.Bounds.Centre.X) <= crab.m_Shell.Radius;

    protected override void PointerDown(PointerEvent pointer)
    {
        m_IsFollowing = !IsAtCrab(m_Crab, FindPlace(pointer.Position));
        if (!m_IsFollowing)
            Send(MiniGameAxis.Jump, 1);
    }

    protected override void Frame()
    {
        var pointer = Runtime.Input.Pointer;
        if (m_IsFollowing)
        {
            m_Goal = Math.Clamp(
                FindPlace(pointer.Position), m_Wall.Bounds.Max.X + HalfWidth, m_Crab.m_Net.Bounds.Centre.X - AMG9Crab.NearestToNet);
        }
        m_IsFollowing &= pointer.IsHeld;
        if (!MiniGameplayManager.IsPlaying)
            (m_Goal, m_IsFollowing) = (null, false);
        var way = (m_Goal ?? PlaceOfCrab) - PlaceOfCrab;
        var direction = MathF.Abs(way) <= Near ? 0 : MathF.Sign(way);
        if (direction == 0)
            m_Goal = null;
        if (direction == m_Direction)
            return;
        var axis = (direction == 0 ? m_Direction : direction) < 0 ? MiniGameAxis.Left : MiniGameAxis.Right;
        m_Direction = direction;
        Send(axis, direction);
    }

    private static float FindPlace(Vector2 position) =>
        Runtime.Drawing.MainCamera!.ScreenToWorld(new Vector3(position, 0)).X;

    private void Send(MiniGameAxis axis, float value)
    {
        m_IsSending = true;
        InvokeUtils.ProtectedInvoke(AxisInputDetectedAction, new AxisData(axis, value, Runtime.Input.Pointer.Position));
        m_IsSending = false;
    }
}
