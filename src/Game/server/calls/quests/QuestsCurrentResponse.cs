/*
 * Holds the current quests as sent by the server. Once ParseResponse has filled the properties,
 * HandleClientModelUpdates hands them to QuestManager in a single call, with no separate step for
 * one quest as in QuestStatusResponse.
 */
namespace Marrowick.Game;

public sealed class QuestsCurrentResponse : BaseSuccessResponse
{
    public QuestStatus[] CurrentQuestStatuses { get; private set; } = [];

    public ChapterQuestProgress CurrentChapterProgress { get; private set; } = new();

    public int[] CompletedQuestIds { get; private set; } = [];

    public CurrentQuestChapter? CurrentQuestChapter { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        CurrentQuestStatuses = parser.GetParsedObjects("statuses", QuestStatus.Parse);
        // The present value serves as the default, so a reply without this field keeps the object
        // created above instead of null.
        CurrentChapterProgress = parser.GetOptParsedObject(
            "chapterQuestProgress", ChapterQuestProgress.Parse, CurrentChapterProgress);
        CompletedQuestIds = parser.GetIntArray("completedQuestIds");
        CurrentQuestChapter = parser.GetOptParsedObject("currentQuestChapter", Game.CurrentQuestChapter.Parse);
    }

    public void HandleClientModelUpdates() => QuestManager.Instance.HandleUpdatedQuestList(
        CurrentQuestStatuses, CurrentChapterProgress, CompletedQuestIds, CurrentQuestChapter);
}
