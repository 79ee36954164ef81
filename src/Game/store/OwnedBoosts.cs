using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Label in the shop that says how many of a boost the player has. Hidden for other items, and empty until the boost has
/// been introduced, since the first ones are a gift that comes with its lesson.
/// </summary>
public sealed class OwnedBoosts : Component
{
    [Authored] internal Label m_Label;

    private ItemQuantity? m_Boost;
    private int m_Shown;

    public void SetItem(ItemQuantity? item)
    {
        SceneObject.IsActive = item?.type == AwardableItemType.Boost;
        (m_Boost, m_Shown) = (SceneObject.IsActive ? item : null, -1);
        Show();
    }

    /// <summary>The number changes with a purchase, while the shop stays open.</summary>
    protected override void Frame() => Show();

    private void Show()
    {
        if (m_Boost is null)
            return;
        var owned = PlayerDataUtils.GetOwnedAmount(m_Boost.type, m_Boost.refId);
        if (owned == m_Shown)
            return;
        m_Shown = owned;
        if (StaticConfigController.Instance.GetBoostById(m_Boost.refId) is { } boost
            && !IsIntroduced(boost.UnlockLevelPath))
            m_Label.Text = "";
        else
            m_Label.Localize("ggw:ggwslotinfomodal:youhave", [StringUtils.FormatNumber(owned)]);
    }

    private static bool IsIntroduced(LevelPath level) =>
        LevelSelectionController.IsFiniteLevelUnlocked(level)
        && !HasLesson(TutorialTriggerType.EnterLevelPrescreen, level)
        && !HasLesson(TutorialTriggerType.EnterVenueChapterLevel, level);

    private static bool HasLesson(TutorialTriggerType type, LevelPath level) =>
        TutorialManager.Instance.GetNextAvailableTutorialFromTrigger(
            new TutorialTrigger(type, $"{level.venueId},{level.chapterId},{level.levelId}")) is not null;
}
