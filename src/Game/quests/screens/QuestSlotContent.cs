namespace Marrowick.Game;

/// <summary>One quest in the log.</summary>
public sealed class QuestSlotContent : IProgressModalSlotContent
{
    public QuestSlotContent(Quest quest) => Quest = quest.ShouldOverrideUnlockChapterQuestBecauseNotAllLevelsComplete
        ? GetOverrideNewChapterQuestBecauseAllLevelsNotComplete(quest)
        : quest;

    public Quest Quest { get; }

    public int SortGroupKey => 1;

    public int SortKey => Quest.config?.id ?? -1;

    public bool IsSameItemAs(IProgressModalSlotContent? other) =>
        other is QuestSlotContent content && content.Quest.config?.id == Quest.config?.id;

    /// <summary>Before a new chapter each level of the last one wants a star. The quest says so meanwhile.</summary>
    private static Quest GetOverrideNewChapterQuestBecauseAllLevelsNotComplete(Quest quest) => new(
        quest.config!.With(
            new AssetInfo(0, "bundle_icons", "icon_quest_finish_all_levels_icon", "icon,default"),
            "ProgressModal:NotEnoughStars:NewChapter", "ProgressModal:NotEnoughStars:Button"),
        quest.status?.In(QuestState.Started));
}
