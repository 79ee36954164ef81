/*
 * Plays the game through Run and checks where the cards, tabs and buttons of the quest log lead. A
 * test sets Options before the town starts, because the start takes the player's progress and the
 * time of day from there. Open then starts the town, taps "Quests" and picks a tab, and the test
 * taps a card and waits for the name of the scene on top. TapGo and FindGo look for a card that
 * may still be outside the visible part of the list. Where a screen alone proves too little, the
 * tests also read the game's managers, such as QuestManager and Player.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>
/// Tests the cards of the quest log and the screens they lead to. Daily goals, story quests and invited friends have
/// tests of their own.
/// </summary>
public sealed class QuestLogTests : PlayTest
{
    /// <summary>
    /// The 8th of June 2026, the year and month that At fills in, is a Monday. Sums such as Monday
    /// + 5 therefore name a weekday, here Saturday the 13th, and must not pass 30, the last day of
    /// June.
    /// </summary>
    private const int Monday = 8;

    /// <summary>
    /// The card is either the name of a slot, as in "EpisodeSlot", or the title on a news card, as
    /// in "Golden fish". FindGo accepts both. The day matters because the events depend on the
    /// date.
    /// </summary>
    [Theory]
    [InlineData("Events", "NIPEventSlot", Monday, "NIPIntroOutroModal")]
    [InlineData("Events", "VIPEventSlot", Monday + 3, "VIPLevelIntro")]
    [InlineData("Events", "VVEEventSlot", Monday + 5, "VVEIntroOutroModal")]
    [InlineData("Events", "EpisodeSlot", Monday, "EpisodeLevelIntro")]
    [InlineData("Events", "CookingEventSlot", Monday + 1, "CookingLevelIntro")]
    [InlineData("News", "Golden fish", Monday + 3, "CookingLevelIntro")]
    public void A_card_leads_to_what_it_tells_of(string tab, string card, int dayOfJune, string scene)
    {
        // After the story, the list contains no VIP table.
        Options = Options with { Player = card == "VIPEventSlot" ? "2-2-8" : "all", Time = At(dayOfJune) };
        Open(tab);
        TapGo(card);
        // The condition does work as well as checking: it is asked again and again, and answers
        // the question for a name if that comes before the expected scene. Without this the test
        // would wait in front of that window until the 60 seconds are over.
        Run.Until(
            () =>
            {
                if (Run.TopScene == "NameEntryModal" && Run.IsAtRest)
                    Run.TryTap("NameEntryModal/That's me!");
                return Run.TopScene == scene;
            },
            60, scene);
    }

    /// <summary>One quest of each kind. Those that are paid for or watched at once have tests of their own.</summary>
    [Theory]
    [InlineData("diner")]
    [InlineData("2-2-7")]
    [InlineData("3-1-4")]
    public void Each_kind_of_quest_leads_to_where_it_can_be_done(string player)
    {
        // The three players stand at different points of the story, so that together they meet
        // more kinds of quest than one of them would.
        Options = Options with { Player = player };
        Run.StartInTown();
        Run.Wait(1);
        // Keeps the first started and visible quest of each type. The array is made once, before
        // the loop, so quests that change on the way do not alter what is visited.
        var quests = QuestManager.Instance.Quests
            .Where(static quest => quest is { IsValid: true, IsHidden: false, State: QuestState.Started }
                && QuestControllers.GetForQuest(quest) is not (QuestController_Spend or QuestController_WatchAd))
            .DistinctBy(static quest => quest.type).ToArray();
        // With an empty array the loop below would check nothing and the test would pass.
        Assert.NotEmpty(quests);
        foreach (var quest in quests)
        {
            // Calls the controller directly instead of tapping a card, so the quest need not be
            // scrolled into view.
            QuestControllers.GetForQuest(quest).PerformDeepLink(quest);
            // Quests about items on the map lead to the choice of a look, two event types to the
            // event's window, and the remaining types to a level. A new type that leads elsewhere
            // needs a case here, or the wait for "LevelIntro" fails.
            var place = quest.type switch
            {
                QuestType.OwnMapItemYInGroupX or QuestType.OwnNItemsFromMapItemSetX => "MapGroupSelect",
                QuestType.PlayLTEventXLevelsNTimes or QuestType.EarnNIPEventXProjectPointsN => "NIPIntroOutroModal",
                _ => "LevelIntro",
            };
            Run.AwaitScene(place, 30);
            // Not every quest suggests a level. Where one is defined, the intro must show exactly
            // that level and not just any.
            var level = quest.status!.deepLinkHint.suggestedLevel;
            if (place == "LevelIntro" && level.IsDefined)
                Assert.Equal(level, LevelSelectionController.Instance.SelectedLevel!.Path);
            Run.Wait(1);
            // The next quest must start from the town again, so the window is closed and the map
            // awaited before the loop goes on.
            Run.Press(Key.Escape);
            Run.AwaitScene("Map", 30);
            Run.Wait(1);
        }
    }

    /// <summary>
    /// The large button only starts the picnic. Once the quest is in the state Started, the small
    /// button leads to a shift, so the wait between the two taps is needed.
    /// </summary>
    [Fact]
    public void The_picnic_begins_in_the_list_and_leads_to_a_shift()
    {
        const int winShifts = 901;
        Options = Options with { Player = "diner" };
        Open("Events");
        Run.Tap("LTQuestSlot/ltquests_1_Large Action Button");
        Run.Until(() => QuestManager.Instance.GetQuestById(winShifts).State == QuestState.Started, what: "the picnic");
        // Later quests of the picnic are known, but nobody can start them yet.
        var now = ServerTimeController.Instance.GetServerDateTime();
        // Judged by the server's time, since limited quests run by that clock.
        Assert.DoesNotContain(
            QuestManager.Instance.Quests, quest => quest.IsLimitedTime && QuestUtils.ShouldShowNotification(quest, now));
        Run.Tap("LTQuestSlot/ltquests_1_Small Action Button");
        Run.AwaitScene("LevelIntro", 60);
    }

    /// <summary>
    /// Here the player wins a shift before opening the list. The large button, which otherwise
    /// begins the picnic, must then say "Play" and lead straight to a level.
    /// </summary>
    [Fact]
    public void A_picnic_that_counts_already_leads_to_a_shift_at_once()
    {
        const int winShifts = 901;
        Options = Options with { Player = "diner" };
        Run.StartInTown();
        // The shift is ended with one star and its outro played through before the restart, so
        // that the result counts when Open starts the town anew.
        Run.EnterLevel(new LevelPath(1, 1, 1));
        Run.EndShift(stars: 1);
        Run.GoThroughOutro();
        Run.Restart();
        Open("Events");
        Run.Settle();
        Picture("picnic-counts");
        Assert.False(Run.Sees("LTQuestSlot/Waits"));
        Assert.Equal("Play", Run.Find("ltquests_1_Large Action Button")!.FindBelow<Label>()!.Text);

        Run.Tap("LTQuestSlot/ltquests_1_Large Action Button");
        Run.AwaitScene("LevelIntro", 60);
        // Nobody has tapped a button to begin the picnic, yet the quest has to be running.
        Assert.Equal(QuestState.Started, QuestManager.Instance.GetQuestById(winShifts).State);
    }

    /// <summary>Leaves before the town has finished loading.</summary>
    [Fact]
    public void Who_hurries_from_the_town_to_the_supper_club_gets_there_too()
    {
        Options = Options with { Player = "all", Time = At(Monday + 5) };
        Run.StartInTown();
        // No wait stands between the start and this tap, and none should be added: the haste is
        // what is tested.
        Run.Tap("Glasshouse");
        Run.AwaitScene("VVEIntroOutroModal", 30);
    }

    [Fact]
    public void The_extras_lead_to_the_bakery()
    {
        Options = Options with { Player = "all" };
        Open("Bonus");
        Run.Tap("BonusVenuesSlot/Play");
        Run.AwaitScene("PooledChapterMenu");
    }

    /// <summary>
    /// The mini game counts as reached when its manager says that it is being played, not when a
    /// certain scene is on top.
    /// </summary>
    [Fact]
    public void The_list_of_games_leads_to_a_game()
    {
        Options = Options with { Player = "2-1-4", Trial = "arcade" };
        Open("Games");
        Run.Wait(1);
        Run.Tap("MiniGamesSlot/Play");
        Run.Until(() => MiniGameplayManager.IsPlaying, 60, "the game");
    }

    /// <summary>
    /// The rows come in pairs on the same day. On the 8th, 1-2-1 sees no tab and 1-3-3 does; on the
    /// 29th, 1-3-3 sees none and 1-4-1 does. So progress and date both decide.
    /// </summary>
    [Theory]
    [InlineData("1-2-1", Monday, false)]
    [InlineData("1-3-3", Monday, true)]
    // In the first week of a season there is no picnic.
    [InlineData("1-3-3", Monday + 21, false)]
    [InlineData("1-4-1", Monday + 21, true)]
    public void There_is_a_tab_of_events_only_while_it_lists_any(string player, int dayOfJune, bool isThere)
    {
        Options = Options with { Player = player, Time = At(dayOfJune) };
        Run.StartInTown();
        Run.Tap("Quests");
        Run.AwaitScene("ProgressModal");
        Assert.Equal(isThere, Run.Sees("ProgressModal/Events"));
    }

    /// <summary>The tap was meant for a button in town, which follows it afterwards.</summary>
    [Fact]
    public void A_tap_does_not_take_away_a_reward_that_is_not_visible_yet()
    {
        Run.StartInTown();
        SceneUtils.DisplayRewardsModal([new ItemQuantity(AwardableItemType.Currency, 1, 300)], null);
        // Three taps at the same spot, 0.1 seconds apart, fall into the time in which the reward
        // is still on its way.
        for (var i = 0; i < 3; i++)
        {
            Run.Tap(new Vector2(90, 110));
            Run.Wait(0.1);
        }
        Run.Until(() => Run.Texts().Contains("300"), 2, "the reward");
        // Seeing the amount once is not enough. It must still be there a moment later, or a late
        // effect of the taps has closed the window.
        Run.Wait(0.3);
        Assert.Contains("300", Run.Texts());
        Run.AwaitScene("ProgressModal");
    }

    [Theory]
    [InlineData("1-1-5")]
    [InlineData("all")]
    public void The_button_in_town_opens_the_tab_of_its_name(string player)
    {
        Options = Options with { Player = player };
        Run.StartInTown();
        Run.Wait(1);
        Assert.Contains("Quests", Run.Texts());

        Run.Tap("Quests");
        Run.AwaitScene("ProgressModal");

        Assert.Equal(ProgressModal.Tab.Quests, ProgressModal.CurrentInstance!.CurrentTab);
    }

    /// <summary>
    /// The player at 2-1-2 reads "Chapter 5", so chapters are counted on from the first venue and
    /// do not begin again at 1. The name of a quest must count in the same way.
    /// </summary>
    [Fact]
    public void Quests_number_the_chapters_like_the_button_that_leads_to_them()
    {
        Options = Options with { Player = "2-1-2" };
        Run.StartInTown();

        Assert.Equal("Chapter 5, level 2", Run.Text("PlayButton/Tag"));
        Assert.Equal("Win level 3 of chapter 5", QuestManager.Instance.GetQuestById(501).GetLocalizedName());
    }

    [Fact]
    public void While_the_story_waits_for_a_level_spare_stars_build_a_sandcastle()
    {
        const int sandcastle = 141;
        Options = Options with { Player = "1-2-2" };
        Open("Quests");
        // Read before anything is bought, because the check at the end expects exactly two stars
        // fewer. Currency 7 is the stars.
        var stars = Player.GetCurrencyBalance(7);
        Run.Tap($"quest_{sandcastle}_Large Action Button");
        Run.AwaitScene("MapGroupSelect");
        Run.Tap("castle_mapgroupselect_button");
        Run.Tap("Confirm");

        Run.Tap("RewardsModal/Collect");
        Assert.Equal(stars - 2, Player.GetCurrencyBalance(7));
        Assert.Contains(sandcastle, QuestManager.Instance.CompletedQuestIds);
    }

    [Fact]
    public void After_the_story_its_place_in_the_list_leads_on_to_what_stars_can_buy()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        // Looked up before the purchase, while this quest is still the one to build. Its id is
        // needed again to tell when the story has ended.
        var beacon = QuestUtils.FindQuestToBuild().id;
        Run.Tap("Quests");
        Run.Tap($"quest_{beacon}_Large Action Button");
        Run.Tap("SpendStarsModal/3");
        Run.Until(() => QuestManager.Instance.CompletedQuestIds.Contains(beacon), 120, "the end of the story");
        CloseTasks();
        Run.Tap("Quests");
        Run.Tap("ProgressModal/Quests");
        Run.Wait(1);
        Picture("after-the-story");

        Run.Tap("Ending/Go on");
        // Either window passes, as both offer something to buy.
        Run.Until(() => Run.TopScene is "TownHallModal" or "MapCatalogModal", what: "something to buy");
    }

    [Fact]
    public void While_no_quest_asks_for_stars_the_list_leads_to_new_looks_for_them()
    {
        Options = Options with { Player = "2-1-5" };
        Open("Quests");

        Run.Tap("New looks");
        Run.Await("MapItemButton202");
        // Gives the catalog time to settle before places are compared. Y grows upwards here, so
        // the larger value belongs to the upper button.
        Run.Wait(2);
        // What costs stars is at the top, but no look is chosen for the player.
        Assert.True(Run.PlaceOf(Run.Await("MapItemButton202")).Y > Run.PlaceOf(Run.Await("MapItemButton201")).Y);
        Assert.False(Run.Sees("TownHallModal/Buy"));
    }

    [Fact]
    public void Stars_that_the_story_needs_next_are_offered_for_nothing_else()
    {
        Options = Options with { Player = "2-1-5" };
        Run.StartInTown();
        Run.Until(() => QuestManager.Instance.HasReceivedQuests);
        var price = QuestUtils.FindNextBuildingOfStory().Price;
        // Changes the balance by the difference, which leaves exactly the price: with a price of 3
        // and 5 stars in hand the change is -2. One star more would be spare and could be offered
        // for something else.
        Player.ChangeQuantity(AwardableItemType.Currency, 7, price[0].quantity - Player.GetCurrencyBalance(7));
        Assert.Null(DailyGoalDeepLinkHelper.FindPurchaseForStars());

        Run.Tap("Quests");
        Run.Tap("ProgressModal/Quests");
        // The absence of a button proves something only after the list has had time to show it.
        Run.Wait(2);
        Assert.False(Run.Sees("New looks"));
    }

    [Fact]
    public void The_list_ends_with_whole_quests()
    {
        Options = Options with { Player = "1-2-6" };
        Open("Quests");
        Run.Wait(2);
        // The pointer is put over the list, right of the middle, and the wheel turned far enough
        // to reach the end.
        Run.Wheel(new Vector2(Run.Host.Display.Size.Width * 0.62f, Run.Host.Display.Size.Height / 2), -20);
        Run.Wait(1);

        var list = QuestsUI.CurrentInstance!.SlotManager;
        // The offset of the content tells how much of the list is hidden above the view. Slots lie
        // at negative Y below the top, so the sign is turned: a slot at -400 has its top at 400,
        // and with 400 hidden it begins right at the edge.
        var hidden = list.GetComponent<ScrollView>()!.Content!.AnchoredPosition.Y;
        var tops = Enumerable.Range(0, list.SlotCount).Select(i => -list.GetSlotWithIndex(i).transform.AnchoredPosition.Y);
        // Proves that the list has scrolled at all. At 0 the first slot would meet the edge anyway
        // and the next check would mean nothing.
        Assert.InRange(hidden, 1, float.MaxValue);
        Assert.Contains(tops, top => Math.Abs(top - hidden) < 1);
        Assert.Equal(0, list.GetComponent<ClipRectangle>()!.Fade.Top);
    }

    /// <summary>
    /// Nine in the morning, UTC. A day outside 1 to 30 throws.
    /// </summary>
    private static DrivenTime At(int dayOfJune) => new(new DateTimeOffset(2026, 6, dayOfJune, 9, 0, 0, TimeSpan.Zero));

    /// <summary>
    /// Starts the town itself, so Options must be set before, and a test that has already started
    /// the town taps its way instead.
    /// </summary>
    private void Open(string tab)
    {
        Run.StartInTown();
        Run.Tap("Quests");
        Run.Tap($"ProgressModal/{tab}");
    }

    /// <param name="card">Name or title of the card.</param>
    private void TapGo(string card)
    {
        var (width, height) = (Run.Host.Display.Size.Width, Run.Host.Display.Size.Height);
        Run.Wait(2);
        // Scrolls one notch at a time, at most 20 times, until the button is found and lies above
        // the lowest fifth of the screen. On a height of 1000 its Y must be over 200, which keeps
        // it away from the lower edge.
        for (var turns = 0; turns < 20 && !(FindGo(card) is { } go && Run.PlaceOf(go).Y > height * 0.2f); turns++)
        {
            Run.Wheel(new Vector2(width, height) / 2, -1);
            Run.Wait(0.4);
        }
        // Looks once more, since the loop may also have ended by its limit. A button that is still
        // low is tapped all the same; only a missing one fails, with the card's name in the
        // message.
        var found = FindGo(card);
        Assert.True(found != null, $"There is no card {card}.");
        Run.Tap(found);
    }

    /// <summary>
    /// Tries the name of a slot first. News cards share one name, so they are told apart by a label
    /// with exactly the given title. The result is null if neither matches.
    /// </summary>
    private SceneObject? FindGo(string card) =>
        Run.Find($"{card}/Go") ?? Run.FindAll("NewsCard/Go").Find(go =>
            go.Parent!.FindAllBelow<Label>().Any(label => label.Text == card));
}
