/*
 * Handles the game's requests to show, start, pay for, skip and finish quests. Most calls first
 * use Find, which refuses unknown and future quests and returns the stage, then change the quest
 * through Quests, and finally build the answer from the new state. A quest goes from NotStarted to
 * Started, ReadyToFinish and Complete. The comparisons with >= and < depend on that order of the
 * stages. Requests for a stage already passed skip the change, which makes repeats harmless.
 */
using System.Text.Json.Nodes;

namespace Marrowick.Server;

/// <summary>Calls to start and finish quests. Repeated calls return the current state without a reward.</summary>
internal static class QuestCalls
{
    [Call("game/quest/current")]
    public static JsonObject Show(Turn turn)
    {
        // Offering comes first, so that newly available quests are already in the answer.
        Quests.Offer(turn);
        return QuestAnswer.ReadAll(turn);
    }

    [Call("game/quest/start")]
    public static JsonObject Start(Turn turn, QuestRequest request)
    {
        var (quest, stage) = Find(turn, request.QuestId);
        if (stage == QuestRecord.Stage.NotStarted)
        {
            // Checked only for quests not yet started, so a repeated start is answered with the
            // present state instead of an error.
            if (!Quests.IsNext(turn, quest))
                throw new RefusedException($"quest {quest.Id} waits for the one before it");
            Quests.Start(turn, quest);
        }
        return Answer(turn, quest);
    }

    [Call("game/quest/spend")]
    public static JsonObject Spend(Turn turn, QuestRequest request)
    {
        var (quest, stage) = Find(turn, request.QuestId);
        var price = QuestGoals.FindPrice(quest) ?? throw new RefusedException($"quest {quest.Id} wants no payment");
        // A repeated payment ends here, with no costs in the answer and nothing taken.
        if (stage >= QuestRecord.Stage.ReadyToFinish)
            return AnswerWithPlayer(turn, quest, []);
        if (stage != QuestRecord.Stage.Started)
            throw new RefusedException($"quest {quest.Id} has not begun");
        // The stars alone do not open the venue: the levels of the quest's chapter must be passed
        // too. This and the checks above precede Pay, so a refusal here comes before any payment.
        if (quest.Type == QuestGoals.OpenVenueWithStars && !HasPassedChapter(turn, quest))
            throw new RefusedException($"quest {quest.Id} waits for levels of its chapter");
        turn.Pay(price);
        // Paying for a building quest also puts up the place named by Y. If the map does not have
        // it, the quest is still fulfilled.
        if (quest.Type == QuestGoals.BuildWithStars && turn.Rules.Get<MapTable>().Find(quest.Vars.Y) is { } place)
            Places.BuildByStory(turn, place);
        Quests.Fulfil(turn, quest);
        return AnswerWithPlayer(turn, quest, [price]);
    }

    [Call("game/quest/skip")]
    public static JsonObject Skip(Turn turn, QuestRequest request)
    {
        var (quest, stage) = Find(turn, request.QuestId);
        if (stage >= QuestRecord.Stage.ReadyToFinish)
            return AnswerWithPlayer(turn, quest, []);
        // A skip cost of 0 means that the quest cannot be skipped, not that skipping is free.
        if (stage != QuestRecord.Stage.Started || quest.Server.SkipCost == 0)
            throw new RefusedException($"quest {quest.Id} cannot be skipped");
        var price = ItemQuantity.Gems(quest.Server.SkipCost);
        turn.Pay(price);
        Quests.Fulfil(turn, quest);
        return AnswerWithPlayer(turn, quest, [price]);
    }

    /// <summary>Links may name any quest, so unsuitable ones are ignored.</summary>
    [Call("game/quest/link/complete")]
    public static JsonObject FollowLink(Turn turn, QuestRequest request)
    {
        var quest = turn.Rules.Get<QuestTable>().Find(request.QuestId);
        var open = turn.State<QuestRecord>().Open.GetValueOrDefault(request.QuestId);
        // Covers an unknown quest and one that is neither open nor complete. Null is passed on
        // because QuestAnswer.Read would describe a quest without an open entry as complete.
        if (quest is null || open is null && !Quests.IsComplete(turn, quest.Id))
            return AnswerWithPlayer(turn, null, []);
        // Other types and link quests that have not started fall through and are returned
        // unchanged.
        if (QuestGoals.IsLink(quest) && open?.Stage == QuestRecord.Stage.Started)
            Quests.Fulfil(turn, quest);
        return AnswerWithPlayer(turn, quest, []);
    }

    [Call("game/quest/finish")]
    public static JsonObject Finish(Turn turn, QuestRequest request)
    {
        var (quest, stage) = Find(turn, request.QuestId);
        if (stage < QuestRecord.Stage.ReadyToFinish)
            throw new RefusedException($"quest {quest.Id} is not done");
        // A quest that is already complete yields no reward ids, so a repeated call does not run
        // Quests.Finish again.
        var rewards = stage == QuestRecord.Stage.ReadyToFinish ? Quests.Finish(turn, quest) : [];
        // Built after Quests.Finish, so that it shows the completed quest and the player's new
        // belongings.
        var answer = AnswerWithPlayer(turn, quest, []);
        JsonMerge.Add(answer, JsonFormat.ToObject(new
        {
            AwardedRewardDefinitions = rewards.Select(id => Rewards.Describe(turn, id)),
            Rewards = turn.Granted,
            TutorialsAdded = Tutorials.ListNew(turn),
        }));
        return answer;
    }

    [Call("cheats/quest/advance")]
    public static JsonObject Advance(Turn turn, AdvanceRequest request)
    {
        var (quest, stage) = Find(turn, request.QuestId);
        if (stage != QuestRecord.Stage.Started)
            return Answer(turn, quest);
        // Count asks for an amount per quest, so 0 for the others keeps them where they are.
        Quests.Count(turn, other => other.Id == quest.Id ? request.AmountToAdvance : 0);
        // Read anew, because the stage from Find dates from before the count.
        var isDone = turn.State<QuestRecord>().Open[quest.Id].Stage == QuestRecord.Stage.ReadyToFinish;
        // The story continues at the place that the player has built.
        if (isDone && quest.Type == QuestGoals.BuildWithStars && turn.Rules.Get<MapTable>().Find(quest.Vars.Y) is { } place)
            Places.BuildByStory(turn, place);
        return Answer(turn, quest);
    }

    private static (QuestTable.Quest Quest, QuestRecord.Stage Stage) Find(Turn turn, int id)
    {
        var quest = turn.Rules.Get<QuestTable>().Find(id) ?? throw new RefusedException($"there is no quest {id}");
        // Completed quests are recognised before the open ones are searched; otherwise a repeated
        // call for a quest no longer open would be refused as still to come.
        if (Quests.IsComplete(turn, id))
            return (quest, QuestRecord.Stage.Complete);
        return turn.State<QuestRecord>().Open.GetValueOrDefault(id) is { } open
            ? (quest, open.Stage)
            : throw new RefusedException($"quest {id} is still to come");
    }

    /// <summary>
    /// All is true for an empty sequence, so a chapter without levels in the table counts as
    /// passed.
    /// </summary>
    private static bool HasPassedChapter(Turn turn, QuestTable.Quest quest) => turn.Rules.Get<LevelTable>().LevelsInOrder
        .Where(level => (level.VenueId, level.ChapterId) == (quest.VenueId, quest.ChapterId))
        .All(turn.State<LevelState>().IsPassed);

    /// <param name="quest">Null when the player does not have the requested quest.</param>
    private static JsonObject Answer(Turn turn, QuestTable.Quest? quest)
    {
        var answer = QuestAnswer.ReadAll(turn);
        if (quest is not null)
            answer["quest"] = JsonFormat.ToObject(QuestAnswer.Read(turn, quest.Id));
        return answer;
    }

    /// <summary>Adds the player's record and the places in town, which the game replaces with this answer.</summary>
    private static JsonObject AnswerWithPlayer(Turn turn, QuestTable.Quest? quest, ItemQuantity[] costs)
    {
        var answer = Answer(turn, quest);
        // Added after the change was made, so that the record shows what is left after paying.
        answer["player"] = turn.Describe(AnswerPart.Player);
        JsonMerge.Add(answer, JsonFormat.ToObject(Places.DescribeAll(turn)));
        JsonMerge.Add(answer, JsonFormat.ToObject(new { Costs = costs }));
        return answer;
    }

    internal sealed record QuestRequest(int QuestId);

    internal sealed record AdvanceRequest(int QuestId, int AmountToAdvance);
}
