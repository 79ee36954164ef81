using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Standard button of all screens, with events for the start and end of a press. When two buttons are pressed at once,
/// only the first one counts.
/// </summary>
public sealed class ButtonAdv : Button
{
    private const float PressedFactor = 0.9f;

    /// <summary>Milliseconds after a press during which other buttons are ignored.</summary>
    private const long m_UniqueInputDeltaMs = 100;

    /// <summary>Raised when the finger is released over the button without dragging.</summary>
    public ButtonTappedEvent onTapped = new();

    /// <summary>Raised when the button is pressed.</summary>
    public ButtonSelectedEvent onSelected = new();

    /// <summary>Raised when the finger leaves the button or drags.</summary>
    public ButtonDeselectedEvent onDeselected = new();

    /// <summary>Object that shrinks while the button is pressed.</summary>
    [Authored] internal SceneObject? m_ScaleTarget;

    [Authored] internal float m_ScaleDuration = 0.1f;

    /// <summary>Whether to ignore presses right after another button.</summary>
    [Authored] internal bool m_UniqueGlobalInput;

    /// <summary>Whether the button closes its window, without giving anything up.</summary>
    [Authored] internal bool m_IsWayOut;

    /// <summary>Opened on each tap.</summary>
    [Authored] internal string m_DeepLink = "";

    /// <summary>Scale before the first press.</summary>
    private Vector3? m_ScaleOrig;

    private Tween? m_Scaling;
    private int? m_PressedBy;

    /// <summary>Milliseconds of monotonic time, unaffected by changes of the date.</summary>
    private static double Now => Runtime.Clock.RealTime * 1000;

    /// <summary>Cancels a press, for instance because a list has started to scroll.</summary>
    public void Deselect()
    {
        if (m_PressedBy is null)
            return;
        Release();
        if (!ForceDisableInput())
            OnAnyInteraction(onDeselected);
    }

    protected override void PointerDown(PointerEvent pointer)
    {
        base.PointerDown(pointer);
        if (m_PressedBy is not null || !CanBeUsed || ForceDisableInput())
            return;
        m_PressedBy = pointer.Finger;
        SetTargetScale(PressedFactor);
        OnAnyInteraction(onSelected);
    }

    protected override void PointerUp(PointerEvent pointer)
    {
        base.PointerUp(pointer);
        if (m_PressedBy != pointer.Finger)
            return;
        if (pointer.IsDragging)
        {
            Deselect();
            return;
        }
        // Release even if the button was disabled meanwhile, so that it does not stay pressed.
        Release();
        if (!CanBeUsed || ForceDisableInput())
            return;
        OnAnyInteraction(onTapped);
        if (m_DeepLink.Length > 0)
            DeepLinkManager.HandleUrl(m_DeepLink);
    }

    protected override void PointerLeft(PointerEvent pointer)
    {
        base.PointerLeft(pointer);
        if (m_PressedBy == pointer.Finger)
            Deselect();
    }

    /// <summary>Removes all listeners, as screens subscribe again when they show the button.</summary>
    protected override void Disabled()
    {
        if (m_PressedBy is not null)
            Release();
        onTapped.RemoveAll();
        onSelected.RemoveAll();
        onDeselected.RemoveAll();
    }

    private void Release()
    {
        m_PressedBy = null;
        SetTargetScale(1);
    }

    private void SetTargetScale(float factor)
    {
        if (m_ScaleTarget == null)
            return;
        var target = m_ScaleTarget.Transform;
        // A scale of 0 means that the button was not visible yet.
        if (m_ScaleOrig is not { } scale || scale is { X: 0, Y: 0 })
            m_ScaleOrig = scale = target.LocalScale;
        m_Scaling?.Kill();
        m_Scaling = target
            .TweenScale(scale with { X = scale.X * factor, Y = scale.Y * factor }, m_ScaleDuration)
            .InRealTime();
    }

    /// <summary>Returns whether another button was used a moment ago.</summary>
    private bool ForceDisableInput()
    {
        var last = GameState.Of<LastInteraction>();
        return m_UniqueGlobalInput && last.m_LastFocusButton != this
            && Now - last.m_LastUniqueInputTime < m_UniqueInputDeltaMs;
    }

    private void OnAnyInteraction(EventList listeners)
    {
        var last = GameState.Of<LastInteraction>();
        (last.m_LastFocusButton, last.m_LastUniqueInputTime) = (this, Now);
        listeners.Raise();
    }

    public sealed class ButtonTappedEvent : EventList;

    public sealed class ButtonSelectedEvent : EventList;

    public sealed class ButtonDeselectedEvent : EventList;

    /// <summary>Time of the last press of any button.</summary>
    private sealed class LastInteraction
    {
        public ButtonAdv? m_LastFocusButton;
        public double m_LastUniqueInputTime = double.NegativeInfinity;
    }
}
