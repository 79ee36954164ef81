/*
 * Turns pointer events and keys into AxisData for one axis and passes them to
 * AxisInputDetectedAction. Steering axes send m_AxisValue on press and 0 on release, while Jump
 * sends a single 1 per click or key press. Pointer events send at once; Frame polls the keys, and
 * m_IsKeyHeld records that a release is still owed.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>On-screen button for steering while held, with equivalent keys.</summary>
public sealed class AxisInputDetector : Component, IAxisInputDetector
{
    [Authored] internal MiniGameAxis m_Axis;

    /// <summary>Value sent while held.</summary>
    [Authored] internal float m_AxisValue;

    [Authored] internal Key[] m_Keys = [];

    private AxisData m_AxisData;
    private bool m_IsKeyHeld;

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

    /// <summary>Releases the keys when another screen covers the game.</summary>
    protected override void Frame()
    {
        var isOnTop = SceneManager.Instance.IsTopLoadedScene(SceneObject.Scene);
        // Releases come before presses, so when one key goes up and another down in the same
        // frame, listeners get 0 first and then the new value.
        if (!isOnTop || Array.Exists(m_Keys, Runtime.Input.WentUp))
            LetGo();
        if (!isOnTop || !Array.Exists(m_Keys, Runtime.Input.WentDown) || m_Axis == MiniGameAxis.None)
            return;
        // A jump has no release, so it is not marked as held and LetGo sends nothing for it.
        m_IsKeyHeld = Steers;
        Send(Steers ? m_AxisValue : 1, default);
    }

    /// <summary>
    /// Ends a held key's steering here, without waiting for its key-up.
    /// </summary>
    protected override void FocusLost() => LetGo();

    private void LetGo()
    {
        // Sends the 0 once per hold, although Frame calls this every frame while another screen is
        // on top.
        if (!m_IsKeyHeld)
            return;
        m_IsKeyHeld = false;
        Send(0, default);
    }

    private void Send(float value, Vector2 position)
    {
        m_AxisData = new AxisData(m_Axis, value, position);
        InvokeUtils.ProtectedInvoke(AxisInputDetectedAction, m_AxisData);
    }
}
