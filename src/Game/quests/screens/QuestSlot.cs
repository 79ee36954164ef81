using System.Numerics;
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

    /// <summary>Leads to new looks for stars, while the story only asks for a level.</summary>
    [Authored] internal ButtonAdv m_SpendStarsButton = null!;

    /// <summary>Distance by which the large button makes room for the one below it.</summary>
    [Authored] internal float m_RiseOverSpendStars;

    /// <summary>Stars that players may spend elsewhere: the story asks for up to 9 at once, and each level brings some.</summary>
    private const int SpareStars = 8;

    private QuestSlotContent? m_SlotContent;
    private bool m_UpdateTimeLeftText;
    private Vector2 m_ActionButtonLargeOrigPos;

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

    public void OnSpendStarsTapped()
    {
        if (ShouldIgnoreButtonTaps || DailyGoalDeepLinkHelper.FindPurchaseBesidesQuests() is not { } open)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
        open();
    }

    protected override void Created()
    {
        base.Created();
        m_ActionButtonLargeOrigPos = ((CanvasTransform)m_ActionButtonLarge.Transform).AnchoredPosition;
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
                // The pearls bring the same as what the other button spends.
                quest.type == QuestType.SpendQuantityXofCurrencyY
                    ? "QuestModal:Slot:SkipButton:Instead"
                    : "QuestModal:Slot:SkipButton",
                [IconUtils.FormatItemQuantityWithInlineIconTag(quest.status!.skipCost)]));
        ShowWhatFollows(quest);
        GameObjectUtils.LazySetActive(m_SideLook, !quest.IsOfStory);
        ShowSpendStars(quest);
        ShowReward(quest.config!.rewardId);
        var timeLeft = controller.GetTimeLeftText(quest, Now);
        m_UpdateTimeLeftText = timeLeft != "";
        ShowTimeLeft(timeLeft);
        controller.OnDisplayRefreshed(quest);
    }

    /// <summary>Adds what the story builds after a level, with its price, so that players know how many stars to keep.</summary>
    private void ShowWhatFollows(Quest quest)
    {
        if (quest is not { IsOfStory: true, type: QuestType.EarnNStarsInVenueXChapterYLevelZ }
            || QuestUtils.FindNextOfStory(quest) is not { IsValid: true } next
            || QuestControllers.GetForQuest(next).GetCostToComplete(next) is not { Length: > 0 } cost)
            return;
        var price = IconUtils.FormatItemQuantitiesWithInlineIconTag(cost, " ").TrimEnd();
        var then = StringManager.Instance.GetString("QuestModal:Slot:Then", [next.GetLocalizedName(), price]);
        m_QuestName.Text += $"\n<size=85%>{then}</size>";
    }

    private void ShowSpendStars(Quest quest)
    {
        var isShown = m_ActionButtonLarge.SceneObject.IsActive
            && quest is { IsOfStory: true, type: QuestType.EarnNStarsInVenueXChapterYLevelZ }
            && PlayerDataController.Instance.GetTotalStarBalanceInAllNeighborhoods() >= SpareStars
            && DailyGoalDeepLinkHelper.FindPurchaseBesidesQuests() is not null;
        GameObjectUtils.LazySetActive(m_SpendStarsButton, isShown);
        if (isShown)
            m_SpendStarsButton.SceneObject.FindBelow<Label>(withInactive: true)!.Text = StoryStars.NameButtonForLooks();
        ((CanvasTransform)m_ActionButtonLarge.Transform).AnchoredPosition =
            m_ActionButtonLargeOrigPos + (isShown ? new Vector2(0, m_RiseOverSpendStars) : Vector2.Zero);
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
