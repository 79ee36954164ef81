/*
 * Shows one notification at a time and moves through the states NotShowing, Intro, Showing, Outro
 * and back. Show fills in the texts and starts the slide in, and OnArrived starts the hold time
 * when that slide ends. Frame counts the time down and starts the slide out, after which OnGone
 * hides the banner and asks ProgressToasterController for the next notification. Remove cuts this
 * short from whatever state the banner is in.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Banner that slides in, reports progress for a moment and slides out. Durations are in seconds.</summary>
public sealed class ProgressToaster : Component
{
    [Authored] internal SceneObject m_GenericToaster_Root = null!;
    [Authored] internal Label m_GenericToaster_Title = null!;
    [Authored] internal Label m_GenericToaster_Desc = null!;
    [Authored] internal Label m_GenericToaster_ProgressCount;
    [Authored] internal ButtonAdv m_GenericToaster_DismissBtn = null!;
    [Authored] internal SceneObject m_QuestPicture;
    [Authored] internal SceneObject m_MementoPicture;

    /// <summary>Position of the banner while hidden.</summary>
    [Authored] internal Vector3 m_IntroOutroOffset = new(0, 360, 0);
    /// <summary>
    /// With these defaults a banner lasts about 4 seconds: 1 sliding in, 2 holding and 1 sliding
    /// out.
    /// </summary>
    [Authored] internal float m_IntroTime = 1;
    [Authored] internal float m_HoldTime = 2;
    [Authored] internal float m_OutroTime = 1;

    /// <summary>
    /// Counts only in the Showing state. OnArrived overwrites it, so a DismissToaster during the
    /// intro has no effect.
    /// </summary>
    private float m_HoldTimeRemaining;
    /// <summary>
    /// Kept so that Remove can stop a slide that is still running.
    /// </summary>
    private Tween? m_Slide;

    public enum State
    {
        NotShowing,
        Intro,
        Showing,
        Outro,
    }

    public State CurrentState { get; private set; }

    public bool CanDisplayNewProgressNotification => CurrentState == State.NotShowing;

    /// <param name="isInQuests">Whether the list of quests pays its reward.</param>
    /// <returns>False when the banner cannot be shown.</returns>
    public bool DisplayProgressNotification(DailyGoal? goal, bool isInQuests = true)
    {
        // Progress below 1 is not worth a banner, and a banner already on its way is not
        // interrupted; the caller has to try again later.
        if (goal is null || goal.progress < 1 || !CanDisplayNewProgressNotification)
            return false;
        var isComplete = goal.IsComplete();
        Show(
            !isComplete ? "DailyGoalProgressToaster:Title"
            : isInQuests && goal.HasUnclaimedRewards() ? "DailyGoalProgressToaster:Title:GoalDue"
            : "DailyGoalProgressToaster:Title:GoalComplete",
            isComplete
                ? DailyGoalDescHelper.DescribeReached(goal)
                : DailyGoalDescHelper.GetDescription(goal, showProgress: true),
            count: null);
        return true;
    }

    /// <param name="isNew">Whether to call the quest new: what the player did before does not count.</param>
    /// <returns>False when the banner cannot be shown.</returns>
    public bool DisplayProgressNotification(Quest quest, bool isNew = false)
    {
        // IsValid is tested before status is read, since the code below relies on status being
        // present.
        if (!quest.IsValid || quest.status!.currentProgress <= 0 || !CanDisplayNewProgressNotification)
            return false;
        var (current, total) = (quest.status.currentProgress, quest.status.totalProgress);
        // Completion outranks newness, so a new quest that is already complete is announced as
        // complete. The count is left out for a single step: 3 of 5 shows 3/5, while 1 of 1 shows
        // none.
        Show(
            current >= total ? "ProgressToaster:Title:QuestComplete"
            : isNew ? "ConversationUI:Toaster:Title:NewQuest"
            : "ProgressToaster:Title:QuestProgress",
            quest.GetLocalizedName(),
            total > 1 ? StringUtils.FormatNumbers($"{current}/{total}") : null);
        return true;
    }

    public void DisplayEarned(Memento memento) => Show(
        "ProgressToaster:Title:MementoEarned", MementoDisplay.DescriptionOf(memento), count: null, isMemento: true);

    /// <summary>Hides the banner at once if it has fully appeared.</summary>
    public void DismissToaster() => m_HoldTimeRemaining = 0;

    /// <summary>Removes the banner at once, also while it is moving.</summary>
    public void Remove()
    {
        m_Slide?.Kill();
        // Set directly, without waiting for a slide out, so a new notification is accepted at
        // once.
        CurrentState = State.NotShowing;
        m_GenericToaster_Root.IsActive = m_GenericToaster_DismissBtn.IsInteractable = false;
    }

    protected override void Created()
    {
        m_GenericToaster_DismissBtn.IsInteractable = false;
        m_GenericToaster_Root.IsActive = false;
    }

    protected override void Frame()
    {
        // During the intro and outro the end of the slide moves the state on, not this method.
        if (CurrentState != State.Showing)
            return;
        // The countdown stands still while the tutorial forbids automatic dismissal.
        // DismissToaster still works then, because it sets the time to 0 and the test below runs
        // regardless.
        if (TutorialState.GetStateVariableValue<bool>(TutorialState.AllowToasterAutoDismiss))
            m_HoldTimeRemaining -= Runtime.Clock.FrameTime;
        if (m_HoldTimeRemaining > 0)
            return;
        m_HoldTimeRemaining = 0;
        m_GenericToaster_DismissBtn.IsInteractable = false;
        // Sets the state to Outro, so the next frame returns early and does not start a second
        // slide.
        Slide(State.Outro, Vector3.Zero, m_IntroOutroOffset, m_OutroTime, OnGone);
    }

    private void Show(string titleId, string description, string? count, bool isMemento = false)
    {
        SceneNodeView.SetActive(m_QuestPicture, !isMemento);
        SceneNodeView.SetActive(m_MementoPicture, isMemento);
        m_GenericToaster_Title.Localize(titleId);
        m_GenericToaster_Desc.Text = description;
        m_GenericToaster_ProgressCount.SceneObject.IsActive = count is not null;
        m_GenericToaster_ProgressCount.Text = count ?? "";
        m_GenericToaster_Root.IsActive = true;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/memento_slideout");
        Slide(State.Intro, m_IntroOutroOffset, Vector3.Zero, m_IntroTime, OnArrived);
    }

    private void Slide(State state, Vector3 start, Vector3 end, float seconds, Action onEnd)
    {
        CurrentState = state;
        var place = m_GenericToaster_Root.Transform;
        // The banner jumps to its start first, since it may still be where the previous slide left
        // it.
        place.LocalPosition = start;
        m_Slide = place.TweenLocalPosition(end, seconds).WithEase(Ease.InOutBack).OnEnd(onEnd).BoundTo(this);
    }

    /// <summary>
    /// The hold time starts only after the slide in, so a slower intro does not shorten the time
    /// for reading. The dismiss button works from here until the outro begins.
    /// </summary>
    private void OnArrived()
    {
        (CurrentState, m_HoldTimeRemaining) = (State.Showing, m_HoldTime);
        m_GenericToaster_DismissBtn.IsInteractable = true;
    }

    private void OnGone()
    {
        // State and root are reset before the controller is called, because it may show the next
        // banner right away. That would be refused in any state but NotShowing, and hiding the
        // root afterwards would hide the new banner.
        CurrentState = State.NotShowing;
        m_GenericToaster_Root.IsActive = false;
        ProgressToasterController.Instance.ShowToasterIfAppropriate(forQuests: true, forDailyGoals: true);
    }
}
