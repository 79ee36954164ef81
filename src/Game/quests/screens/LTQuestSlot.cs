/*
 * Shows one quest chain as a slot and acts on its button. SetContent stores the chain and calls
 * Refresh, which picks the active quest and draws either the quest or the completed message. Frame
 * then updates only the time, and OnQuestChanged brings the chain up to date before refreshing
 * again. FindAction and Act both rely on LeadsOn, so the button's text matches what a tap does.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Quest chain: the current quest and the progress of the chain.</summary>
public sealed class LTQuestSlot : AQuestSlot
{
    [Authored] internal SceneObject m_SlotBG_Normal = null!;
    [Authored] internal SceneObject m_SlotBG_Complete = null!;
    [Authored] internal SceneObject m_TimerAnimRoot = null!;
    [Authored] internal Label m_ChainCompletedMsg = null!;
    [Authored] internal LTQuestSlotProgressBar m_ProgressBar = null!;
    [Authored] internal InfoPopup m_InfoPopup = null!;

    private LTQuestSlotContent? m_SlotContent;
    /// <summary>
    /// Set only by Refresh, so the timer and the tap handling use the quest as of the last refresh.
    /// </summary>
    private Quest m_CurrentQuest;

    public IProgressModalSlotContent? Content => m_SlotContent;

    public LTActiveQuests? QuestChain => m_SlotContent?.QuestChain;

    protected override Quest ShownQuest => m_CurrentQuest;

    /// <summary>
    /// A chain can run out before its slot has left the list; taps in between are ignored.
    /// </summary>
    protected override bool ShouldIgnoreButtonTaps =>
        base.ShouldIgnoreButtonTaps || QuestChain is not { } chain || !chain.IsActive(Now);

    /// <returns>Whole seconds; −1 when there is no limit.</returns>
    public static int GetQuestTimeLeft(Quest quest, DateTime now) =>
        quest is { IsValid: true, status: var status } && status!.HasTimeLimitEndTime()
            ? (int)Math.Ceiling(status.GetTimeLimitTimeLeft(now).TotalSeconds)
            : -1;

    public override bool SetContent(IProgressModalSlotContent? content)
    {
        // Content of another type or without a chain is refused, and the slot keeps what it shows.
        if (content is not LTQuestSlotContent { QuestChain: { } chain } slotContent)
            return false;
        // Only the very same content object is skipped. A new object for the same chain still
        // refreshes the slot, since its details may have changed.
        if (chain.Equals(QuestChain) && ReferenceEquals(slotContent, m_SlotContent))
            return true;
        m_SlotContent = slotContent;
        NameButtons("ltquests", chain.id);
        Refresh();
        return true;
    }

    public void OnInfoButtonPressed()
    {
        // In any state other than Showing or Hidden the tap is ignored.
        if (m_InfoPopup.CurrentState == InfoPopup.State.Showing)
            m_InfoPopup.Dismiss();
        else if (m_InfoPopup.CurrentState == InfoPopup.State.Hidden)
            m_InfoPopup.Show("");
    }

    protected override void Frame()
    {
        if (m_CurrentQuest.IsValid)
            ShowTimeLeft();
        base.Frame();
    }

    protected override void OnQuestChanged(Quest quest)
    {
        if (!m_CurrentQuest.IsValid || quest.id != m_CurrentQuest.id || QuestChain is not { } chain)
            return;
        // The chain must take in the change first, or Refresh would ask it for the active quest
        // while it is out of date.
        chain.Update(QuestManager.Instance);
        Refresh();
    }

    protected override void Act(Quest quest)
    {
        // The quest has yet to begin and there is nowhere to lead the player, so it is introduced
        // on the map. If the map is not reached, nothing starts.
        if (quest.State == QuestState.NotStarted && !LeadsOn(quest))
        {
            DeepLinkHelper.NavigateToMapAndRemovePopups(isOnMap =>
            {
                if (isOnMap)
                    QuestIntroOutroController.Instance.TryStartOrFinishQuest(quest, null, ignoreLTQChecks: true);
            });
            return;
        }
        // A quest that is counted before its start may get here unstarted because it has a deep
        // link. It is started without an introduction before the base class handles the tap.
        if (quest.IsStartable)
            QuestManager.Instance.StartQuest(quest.id);
        base.Act(quest);
    }

    /// <summary>Returns whether the button leads to where the quest is done, instead of beginning it.</summary>
    private static bool LeadsOn(Quest quest) =>
        (quest.State == QuestState.Started || quest.IsCountedBeforeStart)
        && QuestControllers.GetForQuest(quest).HasDeepLink(quest);

    private void Refresh()
    {
        if (QuestChain is not { } chain)
            return;
        var isComplete = chain.AreAllQuestsComplete;
        m_CurrentQuest = chain.GetActiveQuest();
        (m_SlotBG_Normal.IsActive, m_SlotBG_Complete.IsActive) = (!isComplete, isComplete);
        // A completed chain needs only its message, so the quest, timer and bar are not redrawn.
        if (isComplete)
        {
            m_ChainCompletedMsg.Localize(chain.LTConfig.locIdCompletedMsg);
            return;
        }
        if (m_CurrentQuest.IsValid)
        {
            ShowQuest(
                m_CurrentQuest,
                FindAction(),
                StringManager.Instance.GetString(
                    "QuestModal:Slot:SkipButton:NoCost",
                    [IconUtils.FormatItemQuantityWithInlineIconTag(m_CurrentQuest.status!.skipCost)]));
            ShowTimeLeft();
            Controller.OnDisplayRefreshed(m_CurrentQuest);
        }
        m_ProgressBar.Populate(chain, attemptToLoadMissingRewards: true);
    }

    /// <summary>
    /// Null, for example, for a started quest without a deep link.
    /// </summary>
    private string? FindAction() =>
        LeadsOn(m_CurrentQuest) ? Controller.GetDeepLinkText(m_CurrentQuest)
        : m_CurrentQuest.State == QuestState.NotStarted ? StringManager.Instance.GetString("LTQuestSlot:StartQuestChain")
        : null;

    private void ShowTimeLeft()
    {
        var seconds = GetQuestTimeLeft(m_CurrentQuest, Now);
        // −1 hides the timer, while 0 still shows it.
        GameObjectUtils.LazySetActive(m_TimerAnimRoot, seconds >= 0);
        if (seconds >= 0)
            m_TimeLeftText.Text = TimeFormatUtils.TextFormatTimeLeft(seconds);
    }
}
