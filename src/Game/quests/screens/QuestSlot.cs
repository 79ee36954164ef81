using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Quest in the quest log.</summary>
public sealed class QuestSlot : AQuestSlot
{
    [Authored] internal Label m_RewardText;

    /// <summary>Used for quests outside the main story.</summary>
    [Authored] internal SceneObject m_SideLook;

    /// <summary>Text before the time that is left for construction.</summary>
    [Authored] internal SceneObject m_ConstructionLead;

    private QuestSlotContent? m_SlotContent;
    private bool m_UpdateTimeLeftText;

    public IProgressModalSlotContent? Content => m_SlotContent;

    protected override Quest ShownQuest => m_SlotContent?.Quest ?? Quest.Invalid;

    protected override bool ShouldIgnoreButtonTaps =>
        base.ShouldIgnoreButtonTaps || !ShownQuest.IsActive(Now) || DailyGoalsManager.Instance.IsCollectRewardInProgress();

    public override bool SetContent(IProgressModalSlotContent? content)
    {
        if (content is not QuestSlotContent { Quest: var quest } slotContent)
            return false;
        if (quest == ShownQuest && quest.IsValid)
            return true;
        if (!quest.IsValid)
            return false;
        m_SlotContent = slotContent;
        NameButtons("quest", quest.id);
        Refresh();
        return true;
    }

    protected override void Frame()
    {
        if (m_UpdateTimeLeftText)
            UpdateTimeLeft();
        base.Frame();
    }

    protected override void OnQuestChanged(Quest quest)
    {
        if (!quest.IsValid || quest.id != ShownQuest.id)
            return;
        // Also for an equal quest: its text may count something else, such as the clips left today.
        m_SlotContent = new QuestSlotContent(quest);
        Refresh();
    }

    private void Refresh()
    {
        var (quest, controller) = (ShownQuest, Controller);
        var hasDeepLink = quest.State == QuestState.Started && controller.HasDeepLink(quest);
        ShowQuest(
            quest,
            hasDeepLink ? controller.GetDeepLinkText(quest) : null,
            StringManager.Instance.GetString(
                "QuestModal:Slot:SkipButton",
                [IconUtils.FormatItemQuantityWithInlineIconTag(quest.status!.skipCost)]));
        GameObjectUtils.LazySetActive(m_SideLook, !quest.IsOfStory);
        ShowReward(quest.config!.rewardId);
        var timeLeft = controller.GetTimeLeftText(quest, Now);
        m_UpdateTimeLeftText = timeLeft != "";
        ShowTimeLeft(timeLeft);
        controller.OnDisplayRefreshed(quest);
    }

    private void ShowReward(int rewardId)
    {
        m_RewardText.Text = "";
        if (rewardId > 0)
            RewardManager.Instance.GetRewardAsync(rewardId, reward =>
            {
                // The plus tells it from the price on the button beside it.
                if (Live.Exists(m_RewardText) && reward is not null)
                    m_RewardText.Text =
                        $"+{IconUtils.FormatItemQuantitiesWithInlineIconTag(reward.GetItemQuantities(), " ")}";
            });
    }

    private void UpdateTimeLeft()
    {
        var text = Controller.GetTimeLeftText(ShownQuest, Now);
        if (text == "")
            Refresh();
        else
            ShowTimeLeft(text);
    }

    private void ShowTimeLeft(string text)
    {
        m_TimeLeftText.Text = text;
        m_TimeLeftText.SceneObject.Parent!.IsActive = text != "";
        GameObjectUtils.LazySetActive(m_ConstructionLead, !ShownQuest.IsLTEventQuest);
    }
}
