/*
 * Brings a prepared player's quests up to the last passed level. Prepare finds that level,
 * finishes the scenes up to it, then completes story quests in id order, paying and building what
 * they ask for, until one belongs to a later point. Offer then opens what has become due; this has
 * to come before the last steps, which finish side quests and start story quests only if they are
 * in Open.
 */
namespace Marrowick.Server;

/// <summary>
/// Story of a prepared player: everything up to the last passed level is done, except building what that level has
/// unlocked. All scenes count as seen, and the side quests of earlier restaurants as done.
/// </summary>
internal static class StoryPast
{
    [Listener]
    public static void Prepare(Turn turn, PlayerPrepared prepared)
    {
        var (record, table) = (turn.State<QuestRecord>(), turn.Rules.Get<QuestTable>());
        // Max ignores null, so the result is null only if no story level lies at or before the
        // given one and its LevelId is not above 0.
        var last = turn.Rules.Get<LevelTable>().LevelsInOrder
            .Where(level => LevelTable.IsOfStory(level) && level.CompareTo(prepared.Last) <= 0)
            .Append(prepared.Last.LevelId > 0 ? prepared.Last : null)
            .Max();
        if (last is null)
            return;
        var scenes = table.Quests.Where(quest => quest.Server is { IsOfStory: false, BeginsStarted: true }
            && quest is { Type: QuestGoals.PassLevel, RewardId: 0 } && OpeningOf(turn, quest).CompareTo(last) <= 0);
        foreach (var scene in scenes.Where(scene => !Quests.IsComplete(turn, scene.Id)))
            Quests.Finish(turn, scene);
        foreach (var quest in table.Story.Where(quest => !Quests.IsComplete(turn, quest.Id)))
        {
            // A quest that names no level itself takes that of its first prerequisite, followed
            // back as far as needed, so it must have one.
            var opening = OpeningOf(turn, quest);
            // At the last level itself, quests without a reward are still completed; the first one
            // with a reward stays for the player and ends the loop.
            if (opening.CompareTo(last) > 0 || opening == last && quest.RewardId > 0)
                break;
            // A ready quest has met its target already. One that is not open yields null here and
            // is paid for too.
            if (record.Open.GetValueOrDefault(quest.Id)?.Stage != QuestRecord.Stage.ReadyToFinish)
                Pay(turn, quest);
            // Unlike Quests.Finish, this grants nothing: the ids returned by Reach are dropped,
            // and Offer waits until the loop is over.
            record.Open.Remove(quest.Id);
            record.Completed.Add(quest.Id);
            QuestChapters.Reach(turn, quest);
        }
        Quests.Offer(turn);
        if (prepared.IsNew && turn.Trial is null)
            FinishSideQuests(turn, prepared.Last.VenueId);
        foreach (var quest in table.Story)
        {
            // Relies on the order of the enum. A quest that is not open compares as false and is
            // skipped.
            if (record.Open.GetValueOrDefault(quest.Id)?.Stage < QuestRecord.Stage.ReadyToFinish)
                Quests.Start(turn, quest);
        }
        // Has to stay last, since the calls above add to News.
        record.News.Clear();
    }

    /// <summary>Level after which the quest can be completed.</summary>
    private static LevelPath OpeningOf(Turn turn, QuestTable.Quest quest) => quest.Type switch
    {
        QuestGoals.PassLevel => new LevelPath(quest.Vars.X, quest.Vars.Y, quest.Vars.Z),
        QuestGoals.OpenVenueWithStars => turn.Rules.Get<LevelTable>().LevelsInOrder
            .Where(level => (level.VenueId, level.ChapterId) == (quest.VenueId, quest.ChapterId))
            .Append(new LevelPath(quest.VenueId, quest.ChapterId, 1))
            .Max()!,
        _ => OpeningOf(turn, turn.Rules.Get<QuestTable>().Find(quest.Prerequisites[0])!),
    };

    /// <summary>Each may open the next one.</summary>
    private static void FinishSideQuests(Turn turn, int venueId)
    {
        // Searches afresh each time because Finish can open further quests. It ends because a
        // completed quest is not offered again.
        while (Array.Find(turn.Rules.Get<QuestTable>().Quests, IsEarlier) is { } quest)
        {
            Pay(turn, quest);
            Quests.Finish(turn, quest);
        }

        bool IsEarlier(QuestTable.Quest quest) => quest.VenueId > 0 && quest.VenueId < venueId
            && quest is { Server.IsOfStory: false, RewardId: > 0, LimitedTimeId: 0, EventTemplateId: 0 }
            && turn.State<QuestRecord>().Open.ContainsKey(quest.Id);
    }

    private static void Pay(Turn turn, QuestTable.Quest quest)
    {
        var places = turn.Rules.Get<MapTable>();
        if (QuestGoals.FindPrice(quest) is { } price)
        {
            PayAnyway(turn, price);
            if (quest.Type == QuestGoals.BuildWithStars && places.Find(quest.Vars.Y) is { } light)
                Places.BuildByStory(turn, light);
        }
        else if (quest.Type == QuestGoals.OwnPlace && places.Find(quest.Vars.X) is { } place)
        {
            // With Y = 0 the first selectable item is taken, with Y = 12 only item 12. First
            // throws if there is none.
            var look = place.Items.First(
                item => item.IsPlayerSelectable && (quest.Vars.Y == 0 || quest.Vars.Y == item.Id));
            PayAnyway(turn, Places.CostOf(turn, place, look));
            Places.Own(turn, place, look.Id, shows: true);
        }
    }

    /// <summary>
    /// Pays the price, and gives what is missing first: a player prepared with few stars may lack some.
    /// </summary>
    private static void PayAnyway(Turn turn, params ItemQuantity[] price)
    {
        // With a price of 5 and 2 in stock, 3 are added first, so the payment leaves 0.
        Inventory.Return(turn, ItemQuantity.Without(price, turn.State<InventoryState>().Items));
        turn.Pay(price);
    }
}
