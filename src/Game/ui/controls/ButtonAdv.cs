using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// The button that screens use. It tells when a press begins and how that ends, and of two buttons that are pressed at
/// once only the first counts.
/// </summary>
public sealed class ButtonAdv : Button
{
    private const float PressedFactor = 0.9f;

    /// <summary>For so long after a button others do not react.</summary>
    private const long m_UniqueInputDeltaMs = 100;

    /// <summary>Up again over the button, and nothing was dragged.</summary>
    public ButtonTappedEvent onTapped = new();

    /// <summary>Pressed.</summary>
    public ButtonSelectedEvent onSelected = new();

    /// <summary>The finger went elsewhere.</summary>
    public ButtonDeselectedEvent onDeselected = new();

    /// <summary>Shrinks while the button is pressed.</summary>
    [Authored] internal SceneObject? m_ScaleTarget;

    [Authored] internal float m_ScaleDuration = 0.1f;

    /// <summary>Does not react right after another button.</summary>
    [Authored] internal bool m_UniqueGlobalInput;

    /// <summary>Followed with each tap.</summary>
    [Authored] internal string m_DeepLink = "";

    /// <summary>As it was before the first press.</summary>
    private Vector3? m_ScaleOrig;

    private Tween? m_Scaling;
    private int? m_PressedBy;

    /// <summary>Milliseconds. The date may be set back; this goes on.</summary>
    private static double Now => Runtime.Clock.RealTime * 1000;

    /// <summary>Gives a press up, for instance because a list has begun to move.</summary>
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
        // Also when it may not be used any more: it must not stay pressed.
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

    /// <summary>Screens listen anew when they show the button again.</summary>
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
        // One that did not show yet says nothing about its size.
        if (m_ScaleOrig is not { } scale || scale is { X: 0, Y: 0 })
            m_ScaleOrig = scale = target.LocalScale;
        m_Scaling?.Kill();
        m_Scaling = target
            .TweenScale(scale with { X = scale.X * factor, Y = scale.Y * factor }, m_ScaleDuration)
            .InRealTime();
    }

    /// <summary>Another button was used a moment ago.</summary>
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

    /// <summary>With any button.</summary>
    private sealed class LastInteraction
    {
        public ButtonAdv? m_LastFocusButton;
        public double m_LastUniqueInputTime = double.NegativeInfinity;
    }
}
