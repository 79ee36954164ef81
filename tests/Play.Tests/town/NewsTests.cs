/*
 * Checks which windows open by themselves in town, in which order, and when none may. Most tests
 * set HasNews with a prepared player, start in town and let CloseWindows close and list whatever
 * comes. They then play a shift, skip time or restart, and compare the next list with the expected
 * one. The list is cleared up to a quiet spell, so windows of one return are not mistaken for
 * those of the next. Some tests avoid this helper, as they look at the exact moment in which a
 * window opens or a click is made.
 */
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class NewsTests : PlayTest
{
    /// <summary>Free Shifts begin with the tenth level, whose rewards explain them.</summary>
    [Fact]
    public void No_window_in_town_repeats_a_reward()
    {
        Options = Options with { Player = "1-1-10", HasNews = true };
        Run.StartInTown();
        // The list must be empty before the level, or a window from the arrival could be taken for
        // a result of the shift.
        Assert.Empty(CloseWindows());

        Run.EnterLevel(new LevelPath(1, 1, 10));
        Run.EndShift(stars: 1);
        Run.AwaitScene("LevelOutro");
        // One second into the result the reward has not been shown yet, so neither may the counter
        // be.
        Run.Wait(1);
        Assert.False(Run.Sees("FreeShiftsCounter"), "the counter shows it before the reward does");
        Run.GoThroughOutro();
        Assert.Empty(CloseWindows());
        Assert.True(Run.Sees("FreeShiftsCounter"));
    }

    [Fact]
    public void Offers_wait_for_a_return_on_which_nothing_was_closed_and_come_once_in_a_while_from_the_second_chapter_on()
    {
        Options = Options with { Player = "1-2-3", HasNews = true };
        Run.StartInTown();
        Assert.Empty(CloseWindows());

        Run.ReachLevel(new LevelPath(1, 2, 4));
        var hasSeenStore = false;
        // Looks at each step, because the store may open and close again between two waits. The
        // handler stays for the whole test, so the flag is reset before the second shift.
        Run.Stepped += () => hasSeenStore |= Run.TopScene == "VenueStore";
        PlayShift();
        Assert.True(hasSeenStore);
        // The store was open on this return, so no offer may follow. The second shift brings no
        // store, and then exactly one offer comes.
        Assert.Empty(CloseWindows());
        hasSeenStore = false;
        PlayShift();
        Assert.False(hasSeenStore);
        Assert.Equal(["IapModal"], CloseWindows());

        Run.Restart(24 * 3600);
        Run.StartInTown();
        // Other windows may come on the next day. Only these three offers would be too soon.
        Assert.Empty(CloseWindows().Intersect(["IapModal", "DailyDripModal", "PackAndSaveModal"]));

        void PlayShift()
        {
            // Plays the same level each time and fails it, so the player does not move on between
            // the two returns.
            Run.EnterLevel(new LevelPath(1, 2, 4));
            Run.EndShift(stars: 0);
            Run.GoThroughOutro();
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void No_offer_comes_before_the_news_that_there_are_enough_coins_for_the_bakery(bool isNews)
    {
        Options = Options with { Player = "3-1-6", HasNews = true };
        Run.StartInTown();
        CloseWindows();
        // Waits until the news has been shown once. From then on the game counts it as known,
        // unless the preference below is reset.
        Run.Until(() => Run.Texts().Contains("Enough coins! For sale: The Bakery"), 30);
        var seen = new List<string>();
        for (var shift = 0; shift < 2; shift++)
        {
            Run.Skip(2 * 3600);
            Run.EnterLevel(new LevelPath(3, 1, 6));
            // Makes the news new again before the player returns. In the other case it stays known
            // and leaves room for the offer.
            if (isNews)
                Runtime.Preferences.SetInteger("venue_11_affordable", 0);
            Run.EndShift(stars: 0);
            Run.GoThroughOutro();
            seen.AddRange(CloseWindows());
        }

        // The offer has to come in one of the two returns without the news, and in neither of them
        // with it.
        Assert.Equal(!isNews, seen.Contains("DailyDripBellmoorModal"));
    }

    [Fact]
    public void No_offer_follows_a_reward()
    {
        Options = Options with { Player = "1-2-4", HasNews = true };
        Run.StartInTown();
        SceneUtils.DisplayRewardsModal([new(AwardableItemType.Currency, 1, 300)]);
        // The rewards window may need more than one press and is then listed again, so repeats are
        // dropped.
        Assert.Equal(["RewardsModal"], CloseWindows().Distinct());
    }

    [Fact]
    public void Nothing_opens_by_itself_once_the_player_has_been_in_town_for_a_while()
    {
        Options = Options with { Player = "all", HasNews = true };
        Run.StartInTown();
        Assert.NotEmpty(CloseWindows());
        Run.Skip(600);
        Run.Wait(5);
        // Tries to provoke news twice, by renewing the arrival and by triggering the placements
        // for entering the map.
        MapContentQueue.News.Renew();
        MapContentQueue.Instance!.Queue.TriggerPlacements(
            [PlacementTriggerType.EnterMap], StaticConfigController.Instance.Config!.contentPlacements.Values);
        Run.Wait(1);
        Run.Tap("icon-guests");
        // Stops at the first window of any kind, so news that was waiting would show up here in
        // place of the book that was clicked.
        Run.Until(() => Run.TopScene is not ("Map" or "Cleanup" or null));
        Assert.Equal("CharacterLibrary", Run.TopScene);

        // The silence only belongs to this visit: after a restart there must be news again.
        Run.Restart();
        Run.StartInTown();
        Assert.NotEmpty(CloseWindows());
    }

    [Fact]
    public void Nothing_opens_by_itself_after_a_window_that_the_player_has_opened()
    {
        Options = Options with { Player = "all", HasNews = true };
        Run.StartInTown();
        // Waits for news that rests, so that Escape closes it. Next the player opens something,
        // which has to end the arrival.
        Run.Until(() => Run.TopScene is not ("Map" or null) && Run.IsAtRest, what: "news");
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.Wait(0.6);
        Run.OpenLanternNights();
        Assert.False(MapContentQueue.News.IsArrival);
    }

    [Fact]
    public void Nothing_opens_by_itself_after_a_lesson()
    {
        Options = Options with { HasNews = true };
        StartInFreePlay();
        new Pupil(Run).Follow("kVovadazMode");
        Run.Wait(1);
        Run.Tap("InfiniteQuickPlayLevelIntro/icon-close");
        Run.AwaitScene("Map");
        // Six seconds without a click give news enough time to come, if there were any.
        Run.Wait(6);
        Assert.Equal("Map", Run.TopScene);
    }

    [Fact]
    public void A_window_that_opens_by_itself_leaves_the_clicks_to_what_the_player_saw_before()
    {
        Options = Options with { Player = "1-2-4" };
        Run.StartInTown();
        Run.Wait(3);
        // Pushed without a click, so for the player the window opens by itself.
        SceneManager.Instance.PushScene(ScenePaths.kSettingsMenu);
        // Only waits until the window is on top, without settling. The click and the key that
        // follow are too early and must both be ignored.
        Run.Until(() => Run.TopScene == "SettingsMenu");
        Run.Tap(Run.Await("SettingsMenu/icon-close"));
        Run.Press(Key.Escape);
        Run.Wait(0.5);
        Assert.Equal("SettingsMenu", Run.TopScene);

        Run.Settle();
        // The same button works once the window has settled, so the early click failed because of
        // its time and not its aim.
        Run.Tap("SettingsMenu/icon-close");
        Run.AwaitScene("Map");
    }

    [Fact]
    public void News_is_open_before_the_player_sees_the_town()
    {
        Options = Options with { Player = "pizzeria", HasNews = true };
        Run.Start();
        Run.Tap("Play");
        // Ends in the first step in which the loading screen is open over the map. No wait
        // follows, so the news must be on top already.
        Run.Until(static () =>
            SceneTransitionUI.IsComplete && SceneManager.Instance.IsSceneInStack(ScenePaths.kMap));
        Assert.Equal("DailyLoginRewards", Run.TopScene);
    }

    /// <summary>On Friday the regatta and a stage of the van are over.</summary>
    [Fact]
    public void What_has_ended_comes_first_and_nothing_else_at_the_same_return()
    {
        const int threeDays = 3 * 24 * 3600;
        Options = Options with { Player = "all", HasNews = true };
        Run.StartInTown();
        Run.AwaitCookingEvent();
        // The player must have taken part in both events before they end. A level that does not
        // start is not finished either, and fails the test.
        Assert.True(Run.StartLevel(new LevelPath(10, 1, 1)) && Run.FinishLevel());
        Assert.True(Run.StartLevel(new LevelPath(1, 201, 1)) && Run.FinishLevel());

        Run.Restart(threeDays);
        Run.StartInTown();
        // Windows that follow from closing another one. Except removes them, and it also drops
        // repeats from the list.
        string[] answers = ["RewardsModal", "LeaderboardModal", "ConversationModal"];
        // Each of the three returns may bring only one piece of news: first the result of the van,
        // then the episode after a shift, and the regatta only after the next restart.
        Assert.Equal(["CookingLeaderboardClaim"], CloseWindows(patience: 12).Except(answers));
        Run.Skip(600);
        Run.EnterLevel(new LevelPath(1, 101, 1));
        Run.EndShift(stars: 1);
        Run.GoThroughOutro();
        // News would look like the answer to a window that the player has just closed.
        Assert.Equal(["EpisodeLevelInfo"], CloseWindows(patience: 12).Except(answers));
        Run.Restart(600);
        Run.StartInTown();
        Assert.Equal(["NIPIntroOutroModal"], CloseWindows(patience: 12).Except(answers));
        // An event that is over must not stay selected, even though its last window has just been
        // open.
        Assert.Null(LevelSelectionController.Instance.SelectedLTEventInstance);
    }

    [Fact]
    public void The_weekly_delivery_comes_once_more_if_no_gift_was_chosen()
    {
        Options = Options with { Player = "pizzeria", HasNews = true };
        Run.StartInTown();
        // Escape chooses no gift, so the same window has to come on the second visit too.
        for (var visit = 0; visit < 2; visit++)
        {
            AwaitNews("DailyLoginRewards");
            Run.Press(Key.Escape);
            Run.Wait(1);
            Run.Restart(600);
            Run.StartInTown();
        }
    }

    [Fact]
    public void Prepared_players_know_the_news_of_earlier_chapters()
    {
        Options = Options with { Player = "all", HasNews = true };
        List<string> seen = [];
        for (var visit = 0; visit < 3; visit++)
        {
            // The first visit starts the game, so only the later ones need a restart.
            if (visit > 0)
                Run.Restart(600);
            Run.StartInTown();
            seen.AddRange(CloseWindows());
        }
        Assert.Empty(seen.Intersect(["LTQuestIntroModal", "PackAndSaveModal", "SecretMenuPreviewModal"]));
    }

    [Fact]
    public void Lantern_Nights_are_not_announced_to_who_has_found_them()
    {
        Options = Options with { Player = "diner" };
        Run.StartInTown();
        var dashboard = DashboardManager.Instance;
        Run.Until(() => dashboard.CachedGetResponse is not null);
        // Switches the announcement on, whatever the answer said. Opening the Lantern Nights then
        // has to switch it off.
        dashboard.CachedGetResponse!.ShowModal = true;
        Run.Tap("HudSecretMenuButton");
        Run.AwaitScene("SecretMenuModal");
        Assert.False(dashboard.CachedGetResponse.ShowModal);
    }

    [Fact]
    public void The_van_is_not_announced_to_its_cook()
    {
        Options = Options with { Player = "2-1-7", HasNews = true };
        Run.StartInTown();
        // Checked on arrival and again after the van was visited, as either return could bring the
        // introduction.
        Assert.DoesNotContain("CookEventIntroModal", CloseWindows());
        Run.OpenVan();
        Run.Settle();
        Run.Press(Key.Escape);
        Assert.DoesNotContain("CookEventIntroModal", CloseWindows());
    }

    [Fact]
    public void The_board_of_a_regatta_leaves_the_town_with_its_own_counters()
    {
        Options = Options with { Player = "1-3-12" };
        Run.StartInTown();
        var regatta = LTEventManager.Instance.GetActiveEventOfType(LTEventType.nip);
        // Selects the regatta by hand, as nothing here enters it. Closing the board has to clear
        // the choice again.
        LevelSelectionController.Instance.SelectLTEventInstance(regatta);
        LeaderboardModal.Open(regatta!, null);
        Run.AwaitScene("LeaderboardModal");
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Assert.Null(LevelSelectionController.Instance.SelectedLTEventInstance);
    }

    /// <summary>Counts windows over the store and on the way to town, but not the store.</summary>
    [Fact]
    public void Who_leaves_a_shift_meets_two_windows_at_most()
    {
        const string intro = "InfiniteQuickPlayLevelIntro";
        Options = Options with { Player = "all", HasNews = true };
        Run.StartInTown();
        CloseWindows();
        Run.Skip(600);
        Run.Tap("PlayButton/Play");
        Run.AwaitScene(intro);
        Run.Settle();
        Run.Tap($"{intro}/Play");
        Run.Tap("Begin", 60);
        Run.Wait(1);
        Run.Press(Key.Escape);
        Run.Tap("Quit");
        Run.Tap("LevelQuitConfirm/Quit");
        // The store only has to be in the stack, since the windows to be counted may already lie
        // over it.
        Run.Until(() => SceneManager.Instance.IsSceneInStack(ScenePaths.kVenueStore), 60);

        // Escape also closes the store, which is then listed like a window and has to be taken out
        // here. Ten quiet seconds leave room for news in town after it.
        var windows = CloseWindows(patience: 20).Distinct().Except([ScenePaths.kVenueStore.name!]).ToArray();
        // None at all fails as well, since the test would then say nothing about the limit.
        Assert.True(windows.Length is 1 or 2, string.Join(", ", windows));
    }

    /// <summary>The town opens anew after the visit.</summary>
    [Fact]
    public void Who_visits_the_guests_book_meets_no_more_news_before_the_next_shift()
    {
        Options = Options with { Player = "all", HasNews = true };
        Run.StartInTown();
        var windows = CloseWindows();
        // Both visits add to the list of the first arrival, so the limit of two holds for all
        // three returns together.
        for (var visit = 0; visit < 2; visit++)
        {
            Run.Skip(600);
            Run.Tap("icon-guests");
            Run.AwaitScene("CharacterLibrary");
            Run.Press(Key.Escape);
            // Waits until the book has left the stack, so that CloseWindows does not close and
            // list it.
            Run.Until(() => !SceneManager.Instance.IsSceneInStack(ScenePaths.kCharacterLibrary));
            windows.AddRange(CloseWindows());
        }
        Assert.True(windows.Count is 1 or 2, string.Join(", ", windows));
    }

    /// <summary>Windows in order of appearance. The quest log belongs to the story and does not count.</summary>
    /// <param name="patience">Half seconds without a window after which to stop.</param>
    private List<string> CloseWindows(int patience = 6)
    {
        var closed = new List<string>();
        // With the usual patience of 6, three seconds without a window end the loop. The reset
        // below is followed by the increment, so after a window five more quiet rounds are enough.
        for (var quiet = 0; quiet < patience; quiet++)
        {
            Run.Wait(0.5);
            // A window that is still moving counts as quiet, so the patience has to be longer than
            // its opening takes.
            if (Run.TopScene is null or "Map" || !Run.IsAtRest)
                continue;
            // The quest log is closed like the others but not listed.
            if (Run.TopScene != ScenePaths.kProgressModal.name)
                closed.Add(Run.TopScene);
            Run.Press(Key.Escape);
            quiet = 0;
        }
        return closed;
    }
}
