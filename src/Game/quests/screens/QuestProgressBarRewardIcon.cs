using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reward within a chapter. Tapping shows when it is earned.</summary>
public sealed class QuestProgressBarRewardIcon : Component
{
    [Authored] internal AsyncImageLAF m_Icon = null!;
    [Authored] internal SceneObject m_RewardCollectedIcon = null!;

    private QuestChapterProgressReward? m_Reward;
    private string m_Contents = "";

    public void Populate(
        QuestChapterProgressReward? reward, ChapterPath displayedChapter, float displayedChapterProgress)
    {
        m_Reward = reward;
        // An empty tile would look like a missing gift.
        SceneObject.IsActive = false;
        if (reward is null)
            return;
        RewardManager.Instance.GetRewardAsync(reward.rewardId, definition =>
        {
            if (!Live.Exists(this) || m_Reward != reward)
                return;
            var icon = definition?.GetIcon("progress");
            if (definition is not null && icon is null)
                DebugUtils.LogError($"Chapter reward icon was null for reward ID '{reward.rewardId}'");
            m_Icon.SetSpriteAsync(icon, () =>
            {
                if (Live.Exists(this))
                    SceneObject.IsActive = true;
            });
            m_Contents = definition is null
                ? ""
                : IconUtils.FormatItemQuantitiesWithInlineIconTag(definition.GetItemQuantities(), " ");
        });
        var order = displayedChapter.CompareTo(reward.chapter);
        m_RewardCollectedIcon.IsActive =
            order > 0 || order == 0 && displayedChapterProgress >= reward.requiredChapterCompletionPercent;
    }

    public void OnTapped()
    {
        if (m_Reward is null)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/store/store_tap_info_button");
        const string id = "ProgressModal:RewardInfoBubble:Message";
        var percent = (int)MathF.Ceiling(m_Reward.requiredChapterCompletionPercent * 100);
        MessageBubbles.ShowOver(
            SceneObject,
            m_RewardCollectedIcon.IsActive
                ? StringManager.Instance.GetString(id + "-Collected")
                : StringManager.Instance.GetString(id, [StringUtils.FormatNumber(percent), m_Contents]));
    }
}
