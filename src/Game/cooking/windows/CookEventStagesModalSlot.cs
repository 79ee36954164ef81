/*
 * Shows one stage of the list by comparing its dates with the server time. Populate stores the
 * instance and the preview flag, and UpdateDisplay derives everything from these two and the
 * clock. It also runs every frame, so a slot changes by itself when its stage starts or ends.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Stage of a cooking event: upcoming, running or over.</summary>
public sealed class CookEventStagesModalSlot : Component
{
    /// <summary>Shown for running and upcoming stages.</summary>
    [Authored] internal SceneObject[] m_Upcoming_Active = [];
    [Authored] internal SceneObject[] m_Complete = [];
    [Authored] internal SceneObject? m_PreviewMessage;
    [Authored] internal SceneObject m_SlotTitle_Upcoming_Complete;
    [Authored] internal SceneObject m_SlotTitle_Active;
    [Authored] internal SceneObject m_TimerRoot;
    [Authored] internal Label m_TimerLabel;

    private LTEventInstance? m_LTEventInst;
    private bool m_IsPreviewStage;

    /// <param name="isPreviewStage">True for the slot that stands for the time before the stage.</param>
    public void Populate(LTEventInstance? instance, bool isPreviewStage)
    {
        (m_LTEventInst, m_IsPreviewStage) = (instance, isPreviewStage);
        UpdateDisplay();
    }

    public void UpdateDisplay()
    {
        var now = ServerTimeController.Instance.GetServerDateTime();
        // A missing instance counts as past, so its slot shows as complete and without a timer.
        var tense = m_LTEventInst?.GetTimeTense(now) ?? TimeTense.Past;
        // The preview slot is highlighted while its stage is still to come, any other slot while
        // its stage is running. Once the stage has started, the preview slot is therefore done.
        var isHighlighted = tense == (m_IsPreviewStage ? TimeTense.Future : TimeTense.Present);
        var isUpcoming = !m_IsPreviewStage && tense == TimeTense.Future;
        var isDone = !isHighlighted && !isUpcoming;
        foreach (var part in m_Upcoming_Active)
            GameObjectUtils.LazySetActive(part, !isDone);
        foreach (var part in m_Complete)
            GameObjectUtils.LazySetActive(part, isDone);
        GameObjectUtils.LazySetActive(m_PreviewMessage, m_IsPreviewStage && isHighlighted);
        GameObjectUtils.LazySetActive(m_SlotTitle_Upcoming_Complete, !isHighlighted);
        GameObjectUtils.LazySetActive(m_SlotTitle_Active, isHighlighted);

        var isBefore = m_IsPreviewStage || isUpcoming;
        // Preview and upcoming slots count down to the start, a running stage to its end. A
        // finished slot takes the present as its target, which gives 0 seconds and hides the
        // timer.
        var target = !isDone && m_LTEventInst is { } instance
            ? isBefore ? instance.startDate : instance.endDate
            : now;
        // Negative spans become 0 and fractions are rounded up, so 59.2 s counts as 60.
        var seconds = (int)Math.Ceiling(Math.Max((target - now).TotalSeconds, 0));
        GameObjectUtils.LazySetActive(m_TimerRoot, seconds > 0);
        if (seconds > 0)
            m_TimerLabel.Text = isBefore
                ? LTEventUtils.DescribeTimeLeft(seconds, isUpcoming: true)
                : TimeFormatUtils.TextFormatTimeLeft(seconds);
    }

    protected override void Frame() => UpdateDisplay();
}
