/*
 * Advances a player through the quests of the story within one turn, which the caller saves. GoOn
 * takes the first incomplete quest, offers and starts it, lets TryDo act on its goal and finishes
 * it, until a quest needs levels to be played or is refused.
 */
namespace Marrowick.Server.Tests;

/// <summary>Does everything that the story requires besides playing levels.</summary>
internal static class StoryPlayer
{
    /// <summary>Continues the story as far as possible.</summary>
    /// <returns>First quest that cannot be completed yet; null at the end of the story.</returns>
    public static QuestTable.Quest? GoOn(Turn turn)
    {
        // Read once, so this must be the collection that Quests changes during the loop.
        var open = turn.State<QuestRecord>().Open;
        while (turn.Rules.Get<QuestTable>().Story.FirstOrDefault(quest => !Quests.IsComplete(turn, quest.Id)) is { } next)
        {
            // Offering comes first, because the lookup below needs an entry for the quest.
            Quests.Offer(turn);
            if (open[next.Id].Stage == QuestRecord.Stage.NotStarted)
                Quests.Start(turn, next);
            if (open[next.Id].Stage != QuestRecord.Stage.ReadyToFinish)
                TryDo(turn, next);
            // The stage after this call decides, not the result of TryDo: a quest may be ready
            // without an action, or need more than one.
            Quests.ReadStandings(turn);
            if (open[next.Id].Stage != QuestRecord.Stage.ReadyToFinish)
                return next;
            // Finishing has to make the quest complete, or the loop would find it again.
            Quests.Finish(turn, next);
        }
        return null;
    }

    /// <returns>Whether something could be done besides playing levels.</returns>
    public static bool TryDo(Turn turn, QuestTable.Quest quest)
    {
        try
        {
            switch (quest.Type)
            {
                case QuestGoals.PassLevel:
                    return false;
                case QuestGoals.OwnPlace:
                    var place = turn.Rules.Get<MapTable>().Find(quest.Vars.X)!;
                    // A place that still has its default look first gets an item that players may
                    // select; then the work on it is accelerated.
                    if (Places.IsDefault(turn, place))
                        MapCalls.Change(turn, new(place.Id, place.Items.First(item => item.IsPlayerSelectable).Id));
                    MapCalls.Accelerate(turn, new(place.Id));
                    return true;
                case QuestGoals.BuildWithStars or QuestGoals.OpenVenueWithStars:
                    QuestCalls.Spend(turn, new(quest.Id));
                    return true;
                default:
                    QuestCalls.FollowLink(turn, new(quest.Id));
                    return true;
            }
        }
        catch (RefusedException)
        {
            // A refusal means that the quest has to wait; other exceptions reach the caller.
            return false;
        }
    }
}
