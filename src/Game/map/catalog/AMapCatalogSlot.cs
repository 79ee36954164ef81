/*
 * Stacks the rows of a catalogue list, pops them up and shows their countdowns. The static LayOut
 * places each row by its root transform, while DoIntroPopUpTween and SkipIntro only change the
 * size of m_ScalingRoot, so the animation never disturbs the layout. Subclasses set
 * CountdownEndTime and IsUpcoming first and then call UpdateTimer, which reads both.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Row of the town's catalogue, which pops up when it appears.</summary>
public abstract class AMapCatalogSlot : Component
{
    private const float INTRO_POPUP_TWEEN_TIME = 0.4f;
    private const int MaxSounds = 5;

    /// <summary>The pivot is the upper left corner.</summary>
    [Authored] internal CanvasTransform m_RootTransform = null!;

    [Authored] internal Transform m_ScalingRoot = null!;
    [Authored] internal SceneObject m_TimerContainer;

    private Tween? m_IntroPopUpTween;

    public CanvasTransform RootTransform => m_RootTransform;

    /// <summary>Time at which the item opens or closes; default for never.</summary>
    protected DateTime CountdownEndTime { get; set; }

    /// <summary>Whether it opens then.</summary>
    protected bool IsUpcoming { get; set; }

    /// <summary>Arranges the slots vertically, centred in the view.</summary>
    public static void LayOut(
        IEnumerable<AMapCatalogSlot> slots, CanvasTransform scrollViewRect, CanvasTransform contentRect)
    {
        var (width, top) = (scrollViewRect.Size.X, 0f);
        foreach (var root in slots.Select(static slot => slot.RootTransform))
        {
            root.SceneObject.SetParent(contentRect.SceneObject, keepWorld: false);
            root.AnchorMin = root.AnchorMax = new Vector2(0, 1);
            // Rows hang from the upper left corner, so their height counts downwards as a negative
            // number. In a view 600 wide, rows of 500 x 100 and 400 x 150 land at (50, 0) and
            // (100, -100), and the content becomes 250 high.
            root.AnchoredPosition = new Vector2((width - root.Size.X) / 2, -top);
            top += root.Size.Y;
        }
        contentRect.Size = new Vector2(width, top);
    }

    /// <param name="delay">Seconds.</param>
    public void DoIntroPopUpTween(float delay)
    {
        m_IntroPopUpTween?.Kill();
        // Keeps the row invisible until the delay has passed.
        Scale(0);
        m_IntroPopUpTween = Tween.Value(() => m_ScalingRoot.LocalScale.X, Scale, 1, INTRO_POPUP_TWEEN_TIME)
            .WithEase(Ease.InOutBack).WithDelay(delay).BoundTo(this)
            .OnBegin(static () => AudioUtils.PlaySoundLimitNumTimes("event:/sfx/general_ui/swish_snap", MaxSounds, 1))
            .OnEnd(() => m_IntroPopUpTween = null);
    }

    public void SkipIntro()
    {
        m_IntroPopUpTween?.Kill();
        m_IntroPopUpTween = null;
        Scale(1);
    }

    /// <param name="labels">All show the same text.</param>
    protected void UpdateTimer(DateTime now, params ReadOnlySpan<Label?> labels)
    {
        // No date counts as 0 seconds, so it hides the timer just as a date that has passed does.
        var seconds = CountdownEndTime == default ? 0 : (CountdownEndTime - now).TotalSeconds;
        SceneNodeView.SetActive(m_TimerContainer, seconds > 0);
        if (seconds <= 0)
            return;
        // Rounded up because the timer is visible while any time is left: 0.3 seconds read as 1,
        // not as 0.
        var text = IsUpcoming
            ? LTEventUtils.DescribeTimeLeft(seconds, isUpcoming: true)
            : TimeFormatUtils.TextFormatTimeLeft((int)Math.Ceiling(seconds));
        foreach (var label in labels)
        {
            if (label != null && label.Text != text)
                label.Text = text;
        }
    }

    private void Scale(float scale)
    {
        // InOutBack swings below 0 and above 1, which would mirror or enlarge the row.
        var size = Math.Clamp(scale, 0, 1);
        m_ScalingRoot.LocalScale = new Vector3(size, size, 1);
    }
}
