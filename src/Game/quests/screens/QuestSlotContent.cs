namespace Marrowick.Game;

public sealed class QuestSlotContent : IProgressModalSlotContent
{
    public QuestSlotContent(Quest quest) => Quest = quest.ShouldOverrideUnlockChapterQuestBecauseNotAllLevelsComplete
        ? GetOverrideNewChapterQuestBecauseAllLevelsNotComplete(quest)
        : quest;

    public Quest Quest { get; }

    public int SortGroupKey => 1;

    /// <summary>The quests of the story come first.</summary>
    public int SortKey => Quest.config is not { id: var id } ? -1 : Quest.IsOfStory ? id - AdQuest.ID : id;

    public bool IsSameItemAs(IProgressModalSlotContent? other) =>
        other is QuestSlotContent content && content.Quest.config?.id == Quest.config?.id;

    /// <summary>Replaces a quest for a new chapter while a level of the previous one has no star.</summary>
    private static Quest GetOverrideNewChapterQuestBecauseAllLevelsNotComplete(Quest quest) => new(
        quest.config!.With(
            new AssetInfo(0, "bundle_icons", "icon_quest_finish_all_levels_icon", "icon,default"),
            "ProgressModal:NotEnoughStars:NewChapter", "ProgressModal:NotEnoughStars:Button"),
        quest.status?.In(QuestState.Started));
}
