/*
 * Turns the saved quest record and the quest table into the answer that the game shows. Read
 * describes a single quest, and ReadAll calls it for each listed quest and adds the progress of
 * the present chapter. Both only read state, so changes such as starting or finishing a quest must
 * be made before they are called.
 */
using System.Text.Json.Nodes;

namespace Marrowick.Server;

/// <summary>Quest as sent to the game.</summary>
/// <param name="TimeLimitEndDate">Unix milliseconds; 0 for none.</param>
/// <param name="HasNewLtQuestChain">Whether it is the first of a chain that has not begun.</param>
internal sealed record QuestAnswer(
    int Id,
    string State,
    int CurrentProgress,
    int TotalProgress,
    ItemQuantity? SkipCost,
    long TimeLimitEndDate,
    QuestAnswer.Hint DeepLinkHint,
    bool HasNewLtQuestChain)
{
    public static QuestAnswer Read(Turn turn, int id)
    {
        var (record, table) = (turn.State<QuestRecord>(), turn.Rules.Get<QuestTable>());
        // The id must exist in the table. ReadAll filters out unknown ids first, because the
        // record may name quests that the table lacks.
        var quest = table.Find(id)!;
        var all = QuestGoals.CountAll(quest);
        // A quest without an open entry is reported as complete with full progress, so callers
        // must not pass one that the player has yet to receive.
        var open = record.Open.GetValueOrDefault(id)
            ?? new QuestRecord.Quest { Stage = QuestRecord.Stage.Complete, Progress = all };
        return new QuestAnswer(
            id,
            open.Stage.ToString(),
            open.Progress,
            all,
            quest.Server.SkipCost > 0 ? ItemQuantity.Gems(quest.Server.SkipCost) : null,
            record.ChainEnds.GetValueOrDefault(quest.LimitedTimeId),
            new Hint(QuestGoals.SuggestLevel(turn, quest), quest.Vars.I.FirstOrDefault()),
            open.Stage == QuestRecord.Stage.NotStarted && table.FindChain(quest)?.QuestChainIds[0] == id);
    }

    /// <summary>All current quests with the story's progress. Completed quests of a chain are included.</summary>
    public static JsonObject ReadAll(Turn turn)
    {
        var (record, table) = (turn.State<QuestRecord>(), turn.Rules.Get<QuestTable>());
        var chapter = QuestChapters.FindPresent(turn);
        var (done, all) = QuestChapters.Count(turn, chapter);
        // A chain counts as running while at least one of its quests is open. Its completed quests
        // are then listed too; other completed quests appear only in CompletedQuestIds.
        var running = table.QuestLimitedTimeConfigs.Where(chain => chain.QuestChainIds.Any(record.Open.ContainsKey));
        return JsonFormat.ToObject(new
        {
            Statuses = record.Open.Keys
                .Union(running.SelectMany(chain => chain.QuestChainIds).Where(record.Completed.Contains))
                .Where(id => table.Find(id) is not null)
                .Order()
                .Select(id => Read(turn, id)),
            ChapterQuestProgress = new
            {
                Chapter = new { chapter.VenueId, chapter.ChapterId },
                CompletedQuestsInChapter = done,
                TotalQuestsInChapter = all,
            },
            CompletedQuestIds = record.Completed,
            CurrentQuestChapter = chapter,
        });
    }

    /// <summary>Suggested place to make progress.</summary>
    internal sealed record Hint(LevelPath? SuggestedLevel, int SuggestedRefId);
}
