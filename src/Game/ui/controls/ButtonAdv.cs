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

    /// <summary>Seconds after a button in which others do not react.</summary>
    private const double UniqueInputDelta = 0.1;

    /// <summary>Up again over the button, and nothing was dragged.</summary>
    public EventList onTapped = new();

    /// <summary>Pressed.</summary>
    public EventList onSelected = new();

    /// <summary>The finger went elsewhere.</summary>
    public EventList onDeselected = new();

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

    private bool IsHeldBack
    {
        get
        {
            var last = GameState.Of<Interaction>();
            return m_UniqueGlobalInput && last.Button != this && Runtime.Clock.RealTime - last.Time < UniqueInputDelta;
        }
    }

    /// <summary>Gives a press up, for instance because a list has begun to move.</summary>
    public void Deselect()
    {
        if (m_PressedBy is null)
            return;
        Release();
        if (!IsHeldBack)
            Tell(onDeselected);
    }

    protected override void PointerDown(PointerEvent pointer)
    {
        base.PointerDown(pointer);
        if (m_PressedBy is not null || !CanBeUsed || IsHeldBack)
            return;
        m_PressedBy = pointer.Finger;
        SetTargetScale(PressedFactor);
        Tell(onSelected);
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
        if (!CanBeUsed || IsHeldBack)
            return;
        Tell(onTapped);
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
        var scale = m_ScaleOrig ??= target.LocalScale;
        m_Scaling?.Kill();
        m_Scaling = target
            .TweenScale(scale with { X = scale.X * factor, Y = scale.Y * factor }, m_ScaleDuration)
            .InRealTime();
    }

    private void Tell(EventList listeners)
    {
        var last = GameState.Of<Interaction>();
        (last.Button, last.Time) = (this, Runtime.Clock.RealTime);
        listeners.Raise();
    }

    /// <summary>The last one with any button.</summary>
    private sealed class Interaction
    {
        public ButtonAdv? Button;
        public double Time = double.NegativeInfinity;
    }
}
