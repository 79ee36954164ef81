using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A button on the screen that steers as long as it is held, and a key that does the same.</summary>
public sealed class AxisInputDetector : Component, IAxisInputDetector
{
    [Authored] internal MiniGameAxis m_Axis;

    /// <summary>What is sent while it is held.</summary>
    [Authored] internal float m_AxisValue;

    /// <summary>Does the same.</summary>
    [Authored] internal Key m_Key;

    private AxisData m_AxisData;

    public Action<AxisData>? AxisInputDetectedAction { get; set; }

    private bool Steers => m_Axis is MiniGameAxis.Left or MiniGameAxis.Right or MiniGameAxis.Up or MiniGameAxis.Down;

    protected override void PointerDown(PointerEvent pointer)
    {
        if (Steers)
            Send(m_AxisValue, pointer.Position);
    }

    protected override void PointerUp(PointerEvent pointer)
    {
        if (Steers)
            Send(0, pointer.Position);
    }

    protected override void PointerClicked(PointerEvent pointer)
    {
        if (m_Axis == MiniGameAxis.Jump)
            Send(1, pointer.Position);
    }

    protected override void Frame()
    {
        if (m_Key == Key.None || !SceneManager.Instance.IsTopLoadedScene(SceneObject.Scene))
            return;
        if (Runtime.Input.WentDown(m_Key) && m_Axis != MiniGameAxis.None)
            Send(Steers ? m_AxisValue : 1, default);
        else if (Runtime.Input.WentUp(m_Key) && Steers)
            Send(0, default);
    }

    private void Send(float value, Vector2 position)
    {
        m_AxisData = new AxisData(m_Axis, value, position);
        InvokeUtils.ProtectedInvoke(AxisInputDetectedAction, m_AxisData);
    }
}
