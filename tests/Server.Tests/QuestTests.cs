/*
 * Plays quests through QuestCalls against shared rule tables and checks states, prices, rewards
 * and the record of completed quests. xUnit makes a new instance, and with it a new m_Turns, for
 * each test, so no player carries over. A test takes a Turn, brings a quest forward by winning
 * levels or by writing to QuestRecord, and reads the outcome from an answer or the inventory.
 * SaveAndGoOn stores a turn and returns the next one, which has to replace the old variable. Turns
 * from BeginWith belong to a TestTurns of their own, not to m_Turns or its clock.
 */
using System.Text.Json.Nodes;

namespace Marrowick.Server.Tests;

/// <summary>Tests quests and the story.</summary>
public sealed class QuestTests : IDisposable
{
    private const int Stars = 7;
    private const int Coins = 1;
    private const int Pearls = 2;

    private static readonly LevelTable s_Levels = RuleTests.Rules.Get<LevelTable>();
    private static readonly QuestTable s_Quests = RuleTests.Rules.Get<QuestTable>();

    private readonly TestTurns m_Turns = new();

    public void Dispose() => m_Turns.Dispose();

    /// <summary>Wins all stars in two of five levels, two in the others, and never repeats a level.</summary>
    [Fact]
    public void The_story_can_be_played_from_the_first_quest_to_the_last()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        // Each level leaves the queue when it is won. Dequeue throws on an empty queue, so the
        // test also fails if the story asks for more wins than it has levels.
        var levels = new Queue<LevelPath>(s_Levels.LevelsInOrder.Where(LevelTable.IsOfStory));
        var paid = new List<int>();
        foreach (var quest in s_Quests.Story)
        {
            // Finishing the previous quest must have brought this one into the list, otherwise the
            // story is stuck here.
            var status = Find(QuestCalls.Show(turn), quest.Id);
            Assert.NotNull(status);
            // A quest may be listed as started or ready already, so only one that is not started
            // gets the call.
            if ((string)status["state"]! == "NotStarted")
                QuestCalls.Start(turn, new(quest.Id));
            while (Find(QuestCalls.Show(turn), quest.Id)!["state"]!.ToString() != "ReadyToFinish")
            {
                // StoryPlayer goes first and a level is used up only when it can do nothing. The
                // state is asked for anew on each pass because both ways change it.
                if (!StoryPlayer.TryDo(turn, quest))
                    Win(turn, levels.Dequeue());
            }
            var answer = QuestCalls.Finish(turn, new(quest.Id));
            paid.AddRange(answer["awardedRewardDefinitions"]!.AsArray().Select(reward => (int)reward!["id"]!));
            Assert.Contains(quest.Id, turn.State<QuestRecord>().Completed);
            turn = SaveAndGoOn(turn);
        }

        var end = QuestCalls.Show(turn);
        Assert.DoesNotContain(s_Quests.Story, quest => Find(end, quest.Id) is not null);
        Assert.Equal(
            end["chapterQuestProgress"]!["totalQuestsInChapter"]!.ToString(),
            end["chapterQuestProgress"]!["completedQuestsInChapter"]!.ToString());
        // Reward 4020 must have come once for each story quest with a reward, and 4022 once for
        // each chapter.
        Assert.Equal(s_Quests.Story.Count(quest => quest.RewardId > 0), paid.Count(id => id == 4020));
        Assert.Equal(s_Quests.QuestChapters.Length, paid.Count(id => id == 4022));
    }

    /// <summary>Whatever the player buys first: only the first look of a place may be free.</summary>
    [Fact]
    public void All_looks_together_leave_enough_stars_for_the_story()
    {
        var town = RuleTests.Rules.Get<MapTable>();
        // Each win condition of a level counts as one star, so this is the most that a player can
        // ever win.
        var won = s_Levels.LevelsInOrder.Sum(static level => s_Levels.FindLevel(level)!.WinConditions.Length);
        var story = s_Quests.Story
            .Where(static quest => quest.Type is QuestGoals.BuildWithStars or QuestGoals.OpenVenueWithStars)
            .Sum(static quest => quest.Vars.X);
        var places = town.MapItemGroups.Sum(static place =>
        {
            var looks = place.Items.Where(static look => look.IsPlayerSelectable && look.Cost.Length > 0).ToArray();
            // Assumes the worst case, in which the player takes the cheapest look for free. With a
            // first price of 3 and looks for 2, 4 and 5, the place costs 3 + 11 - 2 = 12 stars. If
            // one look is never free, nothing is taken off and it costs 14. A place with a first
            // price needs a look with a price, since Min throws on an empty array.
            var free = place.FirstTimeBuyCost.Length > 0 && Array.TrueForAll(looks, static look => look.IsFirstTimeFree)
                ? looks.Min(static look => CountStars(look.Cost))
                : 0;
            return CountStars(place.FirstTimeBuyCost) + looks.Sum(static look => CountStars(look.Cost)) - free;
        });

        // The lower bound of 1 catches prices that are not found at all, which would add up to 0
        // and pass unnoticed.
        Assert.InRange(story + places, 1, won);

        static int CountStars(ItemQuantity[] price) =>
            price.Where(static line => line is { Type: "currency", RefId: Stars }).Sum(static line => line.Quantity);
    }

    [Fact]
    public void Guests_of_an_episode_bring_along_what_the_player_gathers()
    {
        const int spoons = 1999;
        // Needs tables of its own, because the quest is added to them before the player begins. It
        // asks for three items and begins started, so no call to Start is needed.
        using var turns = new TestTurns(
            tables => tables["quests"]!.AsArray().Add(new JsonObject
            {
                ["id"] = spoons, ["type"] = QuestGoals.GatherItems, ["vars"] = new JsonObject { ["x"] = 3, ["y"] = 1 },
                ["venueId"] = 1, ["chapterId"] = 1, ["server"] = new JsonObject { ["beginsStarted"] = true },
            }),
            player: "diner");
        var turn = turns.BeginAsNewPlayer();
        Assert.Empty(CarriedIn(new(1, 1, 1)));
        var spoonsThere = CarriedIn(new(1, 101, 1));
        // At least three, so that one shift can complete the quest and the indexes below exist.
        Assert.InRange(spoonsThere.Length, 3, 30);

        turn.Grant(spoonsThere[..2]);
        Assert.Equal(2, turn.State<QuestRecord>().Open[spoons].Progress);
        turn.Grant(spoonsThere[2]);
        Assert.Equal(QuestRecord.Stage.ReadyToFinish, turn.State<QuestRecord>().Open[spoons].Stage);

        // Starts a new shift on each call and gathers the quest items from the loot of all its
        // parties.
        ItemQuantity[] CarriedIn(LevelPath level) =>
            [.. Shifts.Start(turn, level).Parties.SelectMany(party => party.Loot).Where(item => item.Type == "questItem")];
    }

    [Fact]
    public void A_lamp_is_paid_once_however_often_the_game_asks()
    {
        var turn = BeginWith("1-1-4");
        QuestCalls.Start(turn, new(104));
        var stars = Count(turn, Stars);
        // The quest is started but not paid yet, so it cannot be finished.
        Assert.Throws<RefusedException>(() => QuestCalls.Finish(turn, new(104)));

        var first = QuestCalls.Spend(turn, new(104));
        // The repeated call is answered and not refused. It names no costs but still sends the map
        // with the changed place.
        var again = QuestCalls.Spend(turn, new(104));

        Assert.Equal(stars - 3, Count(turn, Stars));
        Assert.Equal(3, (int)first["costs"]![0]!["quantity"]!);
        Assert.Empty(again["costs"]!.AsArray());
        Assert.Contains(again["map"]!.AsArray(), place => (int)place!["group"]! == 11 && (int)place["state"]! == 1101);
        Assert.Contains(again["map"]!.AsArray(), place => (int)place!["group"]! == 10);

        // Read after the payment and before both calls to Finish, so the 100 coins below are all
        // that the two bring together.
        var coins = Count(turn, Coins);
        QuestCalls.Finish(turn, new(104));
        Assert.Empty(QuestCalls.Finish(turn, new(104))["awardedRewardDefinitions"]!.AsArray());
        // Half of the chapter is complete as well.
        Assert.Equal(coins + 100, Count(turn, Coins));
    }

    /// <summary>The list of quests shows their rewards, and the window at the end what each reward contains.</summary>
    [Fact]
    public void Each_quest_pays_the_reward_that_it_shows_and_names_all_others()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        foreach (var quest in s_Quests.Quests.Where(quest => quest.RewardId > 0).OrderBy(quest => quest.Id))
        {
            turn = SaveAndGoOn(turn);
            // Puts the quest into the record as ready, without regard to what would have to come
            // before it. Completed quests add up over the loop, so an answer can hold further
            // rewards after the quest's own, which comes first.
            turn.State<QuestRecord>().Open[quest.Id] = new() { Stage = QuestRecord.Stage.ReadyToFinish };
            var (coins, pearls) = (Count(turn, Coins), Count(turn, Pearls));

            var answer = QuestCalls.Finish(turn, new(quest.Id));

            var shown = answer["awardedRewardDefinitions"]!.AsArray();
            Assert.Equal(quest.RewardId, (int)shown[0]!["id"]!);
            Assert.All(shown.Skip(1), reward => Assert.NotNull(reward!["locIdName"]));
            var promised = ItemQuantity.Join(shown.SelectMany(reward => reward!["contents"]!.AsArray()).Select(Read));
            Assert.Equal(promised, answer["rewards"]!.AsArray().Select(Read));
            // Compares the promise with what really arrived. If coins rise from 500 to 600 and
            // pearls stay the same, one line of 100 coins is left, as lines of zero are dropped. A
            // reward with any other currency would fail here.
            Assert.Equal(
                promised.Where(item => item.Type == "currency").OrderBy(item => item.RefId),
                new[] { ItemQuantity.Coins(Count(turn, Coins) - coins), ItemQuantity.Gems(Count(turn, Pearls) - pearls) }
                    .Where(item => item.Quantity > 0));
        }

        static ItemQuantity Read(JsonNode? item) =>
            new((string)item!["type"]!, (int)item["refId"]!, (int)item["quantity"]!);
    }

    [Fact]
    public void A_link_ends_only_a_quest_that_asks_for_one()
    {
        var turn = BeginWith("1-1-4");
        QuestCalls.Start(turn, new(104));

        // Quest 104 wants stars, so the link changes nothing. The unknown number after it must not
        // throw either.
        QuestCalls.FollowLink(turn, new(104));
        QuestCalls.FollowLink(turn, new(12345));

        Assert.Equal("Started", (string)Find(QuestCalls.Show(turn), 104)!["state"]!);
    }

    [Fact]
    public void A_side_quest_counts_shifts_that_are_lost_but_not_those_that_are_left()
    {
        var turn = BeginWith("1-2-1");
        Assert.Equal("Started", (string)Find(QuestCalls.Show(turn), 151)!["state"]!);
        // Quest 251 has to be listed before its progress can be read, and it is once 110 is
        // finished.
        QuestCalls.Finish(turn, ReadyFor(turn, 110));
        Assert.Equal(0, Progress(turn, 251));

        var lost = Shifts.Start(turn, new(1, 1, 1));
        // All scores are 0, so the shift is lost, yet its two deeds count. The shift that is quit
        // next adds nothing, and progress stays at 2.
        Shifts.Finish(turn, lost, new LevelResult(0, 0, 0, [], []) { Deeds = new() { BriskoModes = 2 } });
        Shifts.Quit(turn, Shifts.Start(turn, new(1, 1, 1)));
        Assert.Equal(2, Progress(turn, 251));

        var pearls = Count(turn, Pearls);
        QuestCalls.Skip(turn, new(251));
        // The second call finds the quest ready and takes no pearls, so both together cost 5.
        QuestCalls.Skip(turn, new(251));
        Assert.Equal(pearls - 5, Count(turn, Pearls));
        Assert.Equal("ReadyToFinish", (string)Find(QuestCalls.Show(turn), 251)!["state"]!);
        Assert.Throws<RefusedException>(() => QuestCalls.Skip(turn, new(901)));
    }

    [Fact]
    public void Fog_lifts_after_its_level_however_far_the_story_is()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        QuestCalls.Show(turn);
        // Ten levels are won but no story quest is finished. Quest 11 can be finished all the
        // same, while the story still waits at 101.
        foreach (var level in s_Levels.LevelsInOrder.Take(10))
            Win(turn, level);
        QuestCalls.Show(turn);

        var answer = QuestCalls.Finish(turn, new(11));

        Assert.Contains(answer["map"]!.AsArray(), place => (int)place!["group"]! == 41 && (int)place["state"]! == 4101);
        Assert.Equal("ReadyToFinish", (string)Find(answer, 101)!["state"]!);
    }

    /// <summary>The player has built the places before quests existed.</summary>
    [Fact]
    public void Whoever_has_played_long_ago_begins_at_the_first_quest_and_catches_up()
    {
        var turn = BeginWith("1-2-1");
        var record = turn.State<QuestRecord>();
        // Empties only the record of quests. Levels and map stay as they are, as for a player who
        // got this far without quests.
        record.Completed.Clear();
        record.Open.Clear();
        record.ChapterRewards.Clear();

        Assert.Equal("ReadyToFinish", (string)Find(QuestCalls.Show(turn), 101)!["state"]!);
        QuestCalls.Finish(turn, new(101));
        // The place is there already, so the quest is ready as soon as it is started.
        var terrace = QuestCalls.Start(turn, new(102));

        Assert.Equal("ReadyToFinish", (string)terrace["quest"]!["state"]!);
    }

    /// <summary>It begins on the eighth day of each season.</summary>
    [Fact]
    public void Mabels_picnic_comes_again_with_each_season()
    {
        const int week = 7 * 24 * 60 * 60;
        m_Turns.BeginAsNewPlayer();
        var turn = m_Turns.Begin();
        // Quest 204 counts as completed from here on, but 901 still does not show before a week
        // has passed.
        turn.State<QuestRecord>().Completed.Add(204);
        Assert.Null(Find(QuestCalls.Show(turn), 901));

        // Each round takes 1 + 3 = 4 weeks and ends in the next season. The second round proves
        // that 901 can be played again from the start.
        for (var season = 0; season < 2; season++)
        {
            m_Turns.Clock.Advance(week);
            turn = SaveAndGoOn(turn);
            Assert.Equal("NotStarted", (string)Find(QuestCalls.Show(turn), 901)!["state"]!);
            QuestCalls.Start(turn, new(901));
            QuestCalls.Finish(turn, ReadyFor(turn, 901));
            Assert.Equal("Complete", (string)Find(QuestCalls.Show(turn), 901)!["state"]!);

            m_Turns.Clock.Advance(3 * week);
            turn = SaveAndGoOn(turn);
            Assert.Null(Find(QuestCalls.Show(turn), 902));
            // The season's quest must be forgotten, or it could not be listed as not started in
            // the next round.
            Assert.DoesNotContain(901, turn.State<QuestRecord>().Completed);
        }
    }

    [Fact]
    public void Shifts_won_before_the_player_begins_the_picnic_count()
    {
        const int winFive = 901, week = 7 * 24 * 60 * 60;
        m_Turns.BeginAsNewPlayer();
        var turn = m_Turns.Begin();
        turn.State<QuestRecord>().Completed.Add(204);
        // Opens the level by hand, as this player has won nothing that would open it.
        turn.State<LevelState>().Open(new(1, 1, 1));
        m_Turns.Clock.Advance(week);
        turn = SaveAndGoOn(turn);
        QuestCalls.Show(turn);
        for (var i = 0; i < 6; i++)
            Win(turn, new(1, 1, 1));
        // Six wins show as 5, because progress stops at the goal. The quest does not become ready
        // by itself but waits to be started.
        Assert.Equal(("NotStarted", 5), ((string)Find(QuestCalls.Show(turn), winFive)!["state"]!, Progress(turn, winFive)));

        QuestCalls.Start(turn, new(winFive));
        Assert.Equal("ReadyToFinish", (string)Find(QuestCalls.Show(turn), winFive)!["state"]!);
    }

    /// <summary>
    /// Returns null for a quest that is not listed. SingleOrDefault throws if a quest is listed
    /// twice, so each lookup checks that too.
    /// </summary>
    private static JsonNode? Find(JsonObject answer, int quest) =>
        answer["statuses"]!.AsArray().SingleOrDefault(status => (int)status!["id"]! == quest);

    /// <summary>
    /// Works only for a listed quest, since the result of Find is used without a check.
    /// </summary>
    private static int Progress(Turn turn, int quest) =>
        (int)Find(QuestCalls.Show(turn), quest)!["currentProgress"]!;

    private static int Count(Turn turn, int currency) => Inventory.Count(turn, "currency", currency);

    /// <summary>
    /// Fulfils the quest as a side effect. Arguments are evaluated before the call, so Finish(turn,
    /// ReadyFor(turn, 110)) finds the quest ready.
    /// </summary>
    private static QuestCalls.QuestRequest ReadyFor(Turn turn, int quest)
    {
        Quests.Fulfil(turn, s_Quests.Find(quest)!);
        return new(quest);
    }

    /// <summary>Wins the level with two stars.</summary>
    private static void Win(Turn turn, LevelPath path)
    {
        // Covers the energy for the shift, so that a long row of wins does not run dry.
        turn.Grant(new ItemQuantity("energy", 0, 5));
        var level = s_Levels.FindLevel(path)!;
        // Levels 1 and 5 leave a remainder below 2 and reach the third target, levels 2 to 4 the
        // second. The level therefore needs three win conditions.
        var goal = level.WinConditions[path.LevelId % 5 < 2 ? 2 : 1].Target;
        // The target is passed as coins only if the level is about coins. The other two figures
        // carry it in any case, so the win does not depend on the kind of goal.
        Shifts.Finish(
            turn, Shifts.Start(turn, path), new LevelResult(level.Goal == "Coins" ? goal : 100, goal, goal, [], []));
    }

    /// <summary>
    /// The old turn is done with after this, so callers must go on with the returned one.
    /// </summary>
    private Turn SaveAndGoOn(Turn turn)
    {
        m_Turns.Save(turn);
        return m_Turns.Begin();
    }

    /// <param name="level">Last passed level.</param>
    private static Turn BeginWith(string level) => new TestTurns(player: level).BeginAsNewPlayer();
}
