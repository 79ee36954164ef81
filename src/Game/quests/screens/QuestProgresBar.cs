using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Progress in a story chapter, with the rewards on the way. At the end of a chapter, the bar fills up before it shows
/// the next one.
/// </summary>
public sealed class QuestProgresBar : Component
{
    /// <summary>Hidden when the bar only shows the name of an event.</summary>
    [Authored] internal SceneObject m_Background = null!;
    [Authored] internal Label m_BarTitle = null!;

    /// <summary>Picture and name. Moves to the middle of the page when there is nothing below it.</summary>
    [Authored] internal CanvasTransform m_Head = null!;
    [Authored] internal FillBar m_BarSlider = null!;
    [Authored] internal Label m_GiftsHint = null!;

    /// <summary>The bar with its texts, and what takes its place after the story.</summary>
    [Authored] internal SceneObject m_Gifts = null!, m_Ending = null!;

    [Authored] internal Label m_NextLevel = null!;

    /// <summary>Leads to what stars can buy, to a new level of a bought restaurant, to one with stars left, or to the next level.</summary>
    [Authored] internal ButtonAdv m_GoOnButton = null!;

    /// <summary>Seconds to fill the whole bar.</summary>
    [Authored] internal float m_BarFillTime = 1;
    [Authored] internal CanvasTransform m_RewardIconsParent = null!;
    [Authored] internal SceneObject m_RewardIconPrefab = null!;

    private readonly List<QuestProgressBarRewardIcon> m_BarRewards = [];
    private ChapterPath m_CurrChapter;
    private float m_CurrChapterPercent;
    private ChapterPath m_NextChapter;
    private float m_NextChapterPercent;
    private LTEventInstance? m_LTEventInstance;

    public event Action<ChapterPath>? OnDisplayedChapterChanged;

    public bool PauseTransitions { get; set; }

    public bool IsFilling => m_BarSlider.Share != m_CurrChapterPercent;

    private bool IsTitleOnly => m_LTEventInstance is not null;

    public void OnGoOnTapped()
    {
        if (SceneManager.Instance.IsTransitioning)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
        if (DailyGoalDeepLinkHelper.FindPurchaseForStars() is { } open)
            open();
        else if ((VenueProgressUtils.FindNewBoughtLevel() ?? VenueProgressUtils.FindStarsLeft()) is { } next)
            DeepLinkHelper.NavigateFromMapToVenue(next.Selection);
        else
            DailyGoalDeepLinkHelper.GotoBestLevelToEarnStarsIn();
    }

    public void SetProgress(ChapterPath chapter, float percent, bool instant)
    {
        if (instant)
            SetProgressInstantly(chapter, percent);
        else
            SetProgressWithTransition(chapter, percent);
    }

    public void SetProgressInstantly(ChapterPath chapter, float percent)
    {
        var isNew = chapter != m_CurrChapter;
        (m_CurrChapter, m_CurrChapterPercent) = (m_NextChapter, m_NextChapterPercent) = (chapter, percent);
        UpdateDisplay(chapter, percent);
        if (isNew)
            HandleDisplayedChapterChange();
    }

    public void SetProgressWithTransition(ChapterPath chapter, float percent)
    {
        (m_NextChapter, m_NextChapterPercent) = (chapter, percent);
        if (chapter == m_CurrChapter)
            m_CurrChapterPercent = percent;
    }

    protected override void Created()
    {
        m_LTEventInstance = LTEventUtils.GetEventOfOpenHomeScreen();
        m_Background.IsActive = !IsTitleOnly;
        if (IsTitleOnly)
            m_Head.AnchoredPosition -= new Vector2(0, ((CanvasTransform)m_Background.Transform).Size.Y / 2);
    }

    protected override void Started()
    {
        if (m_LTEventInstance is { } instance)
        {
            m_CurrChapter = m_NextChapter = instance.chapterPath;
            HandleDisplayedChapterChange();
            UpdateDisplay(m_CurrChapter, 0);
            return;
        }
        var quests = QuestManager.Instance;
        quests.OnChapterComplete += OnChapterComplete;
        quests.OnChapterProgressUpdated += OnChapterProgressUpdated;
        SetProgressInstantly(
            quests.CurrentChapter, GetShare(quests.NumChapterQuestsCompleted, quests.NumChapterQuests));
        ExplainGifts(quests.NumChapterQuestsCompleted, quests.NumChapterQuests);
    }

    protected override void Frame()
    {
        if (IsTitleOnly || PauseTransitions)
            return;
        if (IsFilling)
        {
            var step = Runtime.Clock.FrameTime / m_BarFillTime;
            var way = m_CurrChapterPercent - m_BarSlider.Share;
            UpdateDisplay(
                m_CurrChapter,
                MathF.Abs(way) <= step ? m_CurrChapterPercent : m_BarSlider.Share + MathF.Sign(way) * step);
        }
        else if (m_NextChapter != m_CurrChapter)
        {
            (m_CurrChapter, m_CurrChapterPercent) = (m_NextChapter, m_NextChapterPercent);
            UpdateDisplay(m_CurrChapter, 0);
            HandleDisplayedChapterChange();
        }
    }

    protected override void Destroyed()
    {
        if (QuestManager.InstanceOrNull is not { } quests)
            return;
        quests.OnChapterComplete -= OnChapterComplete;
        quests.OnChapterProgressUpdated -= OnChapterProgressUpdated;
    }

    private static float GetShare(int completed, int total) =>
        total < 1 ? 0 : Math.Clamp((float)completed / total, 0, 1);

    private void OnChapterProgressUpdated(ChapterPath chapter, int completed, int total)
    {
        SetProgressWithTransition(chapter, GetShare(completed, total));
        ExplainGifts(completed, total);
    }

    /// <summary>Only the last chapter stays when it is complete. Then says what there is to do next.</summary>
    private void ExplainGifts(int completed, int total)
    {
        var isStoryDone = total > 0 && completed >= total;
        (m_Gifts.IsActive, m_Ending.IsActive) = (!isStoryDone, isStoryDone);
        m_GiftsHint.Localize("ProgressModal:ChapterGifts:How", completed, total);
        if (!isStoryDone)
            return;
        var (config, texts) = (StaticConfigController.Instance, StringManager.Instance);
        var canSpend = DailyGoalDeepLinkHelper.FindPurchaseForStars() is not null;
        m_GoOnButton.SceneObject.FindBelow<Label>(withInactive: true)!.Text = canSpend
            ? StoryStars.NamePurchaseButton()
            : texts.GetString("QuestModal:Slot:PlayActionButton");
        if (canSpend)
            m_NextLevel.Text = StoryStars.DescribeUseAfterStory();
        // The play button leads there too.
        else if (VenueProgressUtils.FindNewBoughtLevel() is { } bought)
            m_NextLevel.Localize("ProgressModal:ChapterGifts:Next", [LevelNames.GetNameInSentence(bought.Path)]);
        else if (config.GetLevelById(VenueProgressUtils.FindStarsLeft()) is { } unfinished)
            m_NextLevel.Localize("ProgressModal:ChapterGifts:StarsLeft", [unfinished.GetLevelNameLocalized()]);
        else
            m_NextLevel.Localize(
                "ProgressModal:ChapterGifts:Next",
                [
                    config.GetLevelById(VenueProgressUtils.FindLevelToEarnStars()) is { } level
                        ? level.GetLevelNameLocalized()
                        : texts.GetString("ProgressModal:Tab:Events"),
                ]);
    }

    private void OnChapterComplete(ChapterPath chapter)
    {
        if (chapter == m_CurrChapter)
            m_CurrChapterPercent = 1;
    }

    private void UpdateDisplay(ChapterPath chapter, float percent)
    {
        var id = m_LTEventInstance is { } instance ? instance.ltEvent?.locIdTitle ?? ""
            : QuestManager.Instance.CurrentQuestChapter?.locIdName is { Length: > 0 } own ? own
            : StaticConfigController.Instance.GetChapterByPath(chapter)?.locIdName ?? "";
        m_BarTitle.Text = id == "" ? "" : StringManager.Instance.GetString(id);
        m_BarSlider.Share = id == "" ? 0 : percent;
    }

    private void HandleDisplayedChapterChange()
    {
        if (!IsTitleOnly)
            RefreshChapterRewards();
        InvokeUtils.ProtectedInvoke(OnDisplayedChapterChanged, m_CurrChapter);
    }

    private void RefreshChapterRewards()
    {
        var rewards = QuestManager.Instance.CurrentQuestChapter?.questChapterRewards
            ?? StaticConfigController.Instance.GetChapterByPath(m_CurrChapter)?.questChapterProgressRewards
            ?? [];
        while (m_BarRewards.Count > rewards.Length)
        {
            m_BarRewards[^1].SceneObject.Destroy();
            m_BarRewards.RemoveAt(m_BarRewards.Count - 1);
        }
        while (m_BarRewards.Count < rewards.Length)
        {
            var made = m_RewardIconPrefab.CopyUnder(m_RewardIconsParent.SceneObject);
            made.IsActive = true;
            m_BarRewards.Add(made.GetComponent<QuestProgressBarRewardIcon>()!);
        }
        var sorted = rewards.OrderBy(static reward => reward.requiredChapterCompletionPercent);
        foreach (var (reward, icon) in sorted.Zip(m_BarRewards))
        {
            var share = Math.Clamp(reward.requiredChapterCompletionPercent, 0, 1);
            ((CanvasTransform)icon.Transform).AnchoredPosition =
                new Vector2(share * m_RewardIconsParent.Rect.Width, 0);
            icon.Populate(reward, m_NextChapter, m_NextChapterPercent);
        }
        m_BarSlider.SetMarks(
            rewards.Select(static reward => reward.requiredChapterCompletionPercent),
            ((CanvasTransform)m_RewardIconPrefab.Transform).Size.X / 2);
    }
}
