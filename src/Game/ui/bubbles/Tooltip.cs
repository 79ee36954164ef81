using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Short hint next to an object. Closes after a delay, on a tap, and when another one opens.</summary>
public sealed partial class Tooltip : Component
{
    private const string Open = "Tooltip_Display", Closing = "Tooltip_Dismiss";

    [Authored] internal Label m_Label;

    /// <summary>Active only while the tooltip is open.</summary>
    [Authored] internal ButtonAdv m_DismissButton;

    [Authored] internal Animator m_Animator;
    [Authored] internal CanvasTransform m_Bubble, m_Tip;

    /// <summary>Seconds; 0 to stay open.</summary>
    [Authored] internal float m_AutodismissDelay = 1.5f;

    private int m_DelayDismissStarted;
    private int m_DelayDismissEnded;
    private SceneObject? m_TrackingObject;

    internal bool IsOpen => m_Animator.CurrentState()?.Name == Open;

    /// <summary>Closes all tooltips except the one passed.</summary>
    [PerGame]
    public static partial event Action<Tooltip> OnDismissAll;

    /// <summary>Creates a tooltip from a template. In a tooltip layer it follows its object.</summary>
    public static Tooltip? Create(SceneObject? template, SceneObject? trackingObject)
    {
        if (template == null || trackingObject == null)
            return null;
        var made = template.CopyUnder(trackingObject);
        (made.Transform.LocalPosition, made.Transform.LocalScale) = (Vector3.Zero, Vector3.One);
        var tooltip = made.GetComponent<Tooltip>();
        var layer = made.FindAbove<TooltipParentController>();
        if (tooltip != null && layer != null)
        {
            made.SetParent(layer.TooltipParent);
            tooltip.m_TrackingObject = trackingObject;
        }
        return tooltip;
    }

    /// <summary>Moves a bubble away from the edge of the screen. Its tip stays.</summary>
    /// <param name="place">What the tip points at.</param>
    /// <param name="layer">As large as the screen.</param>
    internal static void KeepInView(Transform place, CanvasTransform bubble, CanvasTransform tip, CanvasTransform layer)
    {
        const float margin = 8;
        var room = bubble.Size.X / 2 + margin;
        if (layer.Size.X < 2 * room)
            return;
        var (x, area) = (layer.FromWorld(place.Position).X, layer.Rect);
        var shift = Math.Clamp(x, area.X + room, area.X + area.Width - room) - x;
        bubble.AnchoredPosition = bubble.AnchoredPosition with { X = shift };
        tip.AnchoredPosition = tip.AnchoredPosition with { X = -shift };
    }

    public void Display(string stringToDisplay)
    {
        SceneNodeView.SetActive(m_DismissButton, true);
        // Buttons remove their listeners when disabled.
        m_DismissButton.onSelected.Remove(DismissTooltip);
        m_DismissButton.onSelected.Add(DismissTooltip);
        m_Animator.Play(Open);
        m_Label.Text = stringToDisplay;
        AndroidBackButtonManager.UnregisterBackButtonAction(DismissTooltip);
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(DismissTooltip, popActionOnBackButtonPressed: true);
        InvokeUtils.ProtectedInvoke(OnDismissAllListeners, this);
        m_DelayDismissStarted++;
        StartRoutine(DismissAfterDelay());
    }

    public void DismissTooltip()
    {
        AndroidBackButtonManager.UnregisterBackButtonAction(DismissTooltip);
        SceneNodeView.SetActive(m_DismissButton, false);
        // Skip this when closed, or the tooltip would flash up.
        if (IsOpen)
            m_Animator.Play(Closing);
    }

    public void OnDismissAreaTapped() => DismissTooltip();

    public void DismissTooltipExcept(Tooltip except)
    {
        if (except != this)
            DismissTooltip();
    }

    protected override void Created()
    {
        SceneNodeView.SetActive(m_DismissButton, false);
        OnDismissAll += DismissTooltipExcept;
    }

    protected override void Frame()
    {
        if (m_TrackingObject == null || m_TrackingObject.Parent == null || SceneObject.Parent == null)
            return;
        var place = m_TrackingObject.Transform.LocalPosition with { Z = 0 };
        var inWorld = m_TrackingObject.Parent.Transform.ToWorld(place) with { Z = 0 };
        Transform.LocalPosition = SceneObject.Parent.Transform.FromWorld(inWorld) with { Z = 0 };
        var layer = SceneObject.Parent.Transform as CanvasTransform;
        if (layer != null)
            KeepInView(Transform, m_Bubble, m_Tip, layer);
    }

    /// <summary>Cancels pending delays.</summary>
    protected override void Disabled()
    {
        m_DelayDismissEnded = m_DelayDismissStarted;
        AndroidBackButtonManager.UnregisterBackButtonAction(DismissTooltip);
    }

    protected override void Destroyed() => OnDismissAll -= DismissTooltipExcept;

    private IEnumerator<Wait> DismissAfterDelay()
    {
        yield return Wait.Seconds(m_AutodismissDelay);
        m_DelayDismissEnded++;
        if (m_DelayDismissEnded == m_DelayDismissStarted && m_AutodismissDelay > 0)
            DismissTooltip();
    }
}
