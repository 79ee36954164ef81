/*
 * Plays through the developers' panel and checks that each shortcut changes the game itself and
 * not only the panel. OpenCheats brings a game into the town and opens one page, Choose picks a
 * number from a drop-down there, and the tests then read the player, the quick play cache or the
 * next scene. The options are set before Run is first used, as they decide with which player and
 * which rights it starts.
 */
using System.Numerics;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests developers' shortcuts into the game.</summary>
public sealed class CheatTests : PlayTest
{
    public CheatTests() => Options = Options with { IsDeveloper = true };

    private static LevelPath Furthest => VenueProgressUtils.GetHighestStoryLevelUnlocked(1, 1, 1).Path;

    [Fact]
    public void The_server_of_players_refuses_a_cheat_and_its_panel_can_be_used_again()
    {
        // The first game makes this a server for players, and the second comes to it as a
        // developer. This must be set before Run.Servers is read in the next line.
        Options = Options with { IsDeveloper = false };
        var options = new RunOptions { IsDeveloper = true, Servers = Run.Servers, Time = Options.Time };
        // A game must stay on the thread that created it.
        Exception? fault = null;
        var other = new Thread(() => fault = Record.Exception(() =>
        {
            using var run = new GameRun(options);
            OpenCheats(run, "Player");
            run.Tap("Unlock end of content");
            run.Until(() => run.Texts().Contains("That was not possible."));
            // The button must be usable again after the refusal, and the progress below unchanged.
            Assert.True(run.Await("Unlock level").GetComponent<Button>()!.IsInteractable);
            Assert.Equal(new LevelPath(1, 1, 1), Furthest);
        }));
        other.Start();
        other.Join();
        Assert.Null(fault);
        // Takes away the errors that the refusal has logged. How many there are is not checked.
        TakeErrors();
    }

    [Fact]
    public void A_new_player_comes_to_a_later_level_and_the_town_with_him()
    {
        OpenCheats(Run, "Player");
        Choose("Next chapter", 2);
        Choose("Next level", 5);
        Choose("Pass stars", 2);
        Run.Tap("Unlock level");
        Run.Until(() => Run.Texts().Contains("The player has come there."));
        Run.Settle();
        // Checked now and again after a restart, so the progress must have been kept and not just
        // shown.
        Check();
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Picture("cheat-progress");
        CheckPlayButton();

        Run.Restart();
        Run.StartInTown();
        Check();
        CheckPlayButton();

        void CheckPlayButton()
        {
            Run.Tap("PlayButton/Play");
            Run.AwaitScene("LevelIntro");
            // The button must lead to the new level too, not only the stored progress.
            Assert.Equal(new LevelPath(1, 2, 5), LevelSelectionController.Instance.GetLevelSelection().path);
        }

        static void Check()
        {
            Assert.Equal(new LevelPath(1, 2, 5), Furthest);
            // The stars go to the levels passed on the way, here the one just before 1-2-5.
            Assert.Equal(2, Player.GetNumWinConditionsMet(1, 2, 4));
            Assert.True(FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.DailyGoals));
            // More than one owned item at some place shows that the town was built up along with
            // the levels.
            Assert.Contains(Player.Player!.MapItemGroupStates.Values, static place => place.ownedMapItemIds.Length > 1);
        }
    }

    [Fact]
    public void A_locked_level_opens_from_the_list_and_is_still_locked_after_a_win()
    {
        OpenCheats(Run, "Levels");
        Choose("Any level/Venue", 3);
        Choose("Any level/Chapter", 1);
        Choose("Any level/Level", 1);
        Assert.Contains(Run.Texts(), static text => text.EndsWith(" Locked", StringComparison.Ordinal));
        // Read before the shift, since the win is to be paid although the level stays locked.
        var coins = Player.GetCurrencyBalance((int)StaticConfig.CurrencyType.kCoins);

        Run.Tap("Open level intro");
        Run.AwaitScene("LevelIntro");
        Picture("cheat-locked-level");
        Run.Tap("LevelIntro/Play");
        // Loading a venue may take long, hence the longer limit.
        Run.AwaitScene("Venue_3", 60);
        Run.Wait(2);
        Run.EndShift(stars: 3);
        Run.GoThroughOutro();
        Run.AwaitScene("Map", 60);

        // Neither the level itself nor the furthest one may move because of the win.
        Assert.False(Player.IsFiniteLevelUnlocked(3, 1, 1));
        Assert.Equal(new LevelPath(1, 1, 1), Furthest);
        Assert.True(Player.GetCurrencyBalance((int)StaticConfig.CurrencyType.kCoins) > coins);
    }

    [Fact]
    public void A_single_dish_and_a_single_guest_get_better()
    {
        const int coffee = 101, odette = 1;
        Options = Options with { Player = "first" };
        OpenCheats(Run, "Map");
        // Compared with the level found now, so the test does not depend on the one this player
        // starts with.
        var level = Player.GetSupplyLevel(coffee, inVenue: 1);
        Fill("Venue id", 1);
        Fill("Its id", coffee);
        Run.Tap("One level more");
        Run.Until(() => Player.GetSupplyLevel(coffee, inVenue: 1) == level + 1, what: "better coffee");

        // The venue id stays filled in from before. The same field now means a guest and no longer
        // a dish.
        Fill("Its id", odette);
        Fill("Level of loyalty", 3);
        Run.Tap("Set loyalty");
        Run.Until(() => Player.GetVenueProgress(1)!.characterLoyalty.GetValueOrDefault(odette)?.level == 3, what: "a stamp");
        Picture("cheat-single");

        void Fill(string field, int number)
        {
            // Four backspaces empty a field of up to four characters. Whatever is longer would
            // stay in front of the number.
            Run.Tap(field);
            Run.Do([.. Enumerable.Repeat("key Backspace", 4), $"type {number}"]);
        }
    }

    [Fact]
    public void Quick_play_goes_on_where_it_is_told_to()
    {
        Options = Options with { Player = "all" };
        OpenCheats(Run, "Features");
        // Two venues in turn, because the session dealt at the start can match only one of them:
        // at least one round has to bring a change.
        foreach (var venue in new[] { 1, 2 })
        {
            Choose("Quick play venue", venue);
            Choose("Quick play chapter", 2);
            Run.Tap("Play this chapter");
            Run.Settle();
            // Read from the cache, so it is what was really dealt and not what the drop-downs
            // show.
            var dealt = InfiniteQuickPlayCache.Instance.GetStatus().levelOverride.currentLevelSelection.path;
            Assert.Equal(new ChapterPath(venue, 2), dealt.chapterPath);
        }
        Picture("cheat-quick-play");
    }

    [Fact]
    public void A_dealt_shift_shows_how_many_biscuits_the_meter_can_take()
    {
        const string add = "Add biscuits (idle)";
        Options = Options with { Player = "all" };
        OpenCheats(Run, "Features");
        // Without a dealt shift the button is missing. It appears once the level intro has been
        // opened.
        Assert.DoesNotContain(add, Run.Texts());
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.Tap("PlayButton/Play");
        Run.AwaitScene("InfiniteQuickPlayLevelIntro");
        Run.Wait(2);
        Run.Press(Key.F12);
        Run.AwaitScene("Cheats");
        Run.Tap("Features");
        Run.Settle();
        var field = Run.Await("Number of biscuits").FindBelow<InputField>()!;
        field.Text = "15";
        Run.Tap(add);
        // Of the 15 asked for only 10 fit, and the field is set to that number.
        Assert.Equal("10", field.Text);
        Picture("cheat-biscuits");
        Run.Press(Key.Escape);
        Run.AwaitScene("InfiniteQuickPlayLevelIntro");
    }

    [Fact]
    public void A_sample_of_quick_play_can_be_played()
    {
        const string intro = "InfiniteQuickPlayLevelIntro";
        Options = Options with { Player = "all" };
        OpenCheats(Run, "Features");
        Run.Tap("Samples instead of the server");
        // Samples arrive after a delay like answers do, so one can be selected only after a while.
        Run.Wait(1);
        InfiniteQuickPlayCache.Instance.SelectMockSessionByIndex(1);
        Run.Wait(1);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.Tap("PlayButton/Play");
        Run.AwaitScene(intro);
        Run.Wait(2);
        Run.Tap($"{intro}/Play");
        // The selected sample is one in venue 1, and its scene has to open.
        Run.AwaitScene("Venue_1", 60);
    }

    [Fact]
    public void Dishes_and_stations_get_better_in_the_venue_that_is_open()
    {
        Options = Options with { Player = "1-2-5" };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(1, 2, 5));
        // Opened from within the running venue, which the upgrades are meant for.
        Run.Press(Key.F12);
        Run.AwaitScene("Cheats");
        // Drags the page along to bring the slider into reach.
        Run.Drag(new Vector2(900, 200), new Vector2(900, 900));
        Run.Wait(1);
        // A tap 110 to the right of the slider's place sets the share.
        Run.Tap(Run.PlaceOf(Run.Await("Share/Slider")) + new Vector2(110, 0));
        Run.Tap("Raise upgrades");
        Run.Until(() => Run.Texts().Contains("The venue has them."));
        Picture("cheat-upgrades");

        var venue = Player.GetVenueProgress(1)!;
        Assert.True(venue.stations.Count > 0 && venue.supplies.Count > 0);
        Run.Press(Key.Escape);
        // Closing the panel leads back to the venue, not to the map.
        Run.AwaitScene("Venue_1");
    }

    [Fact]
    public void Three_taps_do_a_quest()
    {
        Options = Options with { Player = "1-1-4" };
        Run.StartInTown();
        Run.Tap("Quests");
        Run.AwaitScene(ScenePaths.kProgressModal.name!);
        // Counted before the taps, as some quests may be done already.
        var before = CountDone();
        for (var tap = 0; tap < 3; tap++)
        {
            Run.Tap("Cheat skip");
            Run.Wait(0.2);
        }
        Run.Until(() => CountDone() > before);

        static int CountDone() =>
            QuestManager.Instance.Quests.Count(static quest => quest.State == QuestState.ReadyToFinish);
    }

    [Fact]
    public void A_player_joins_a_team_and_hears_why_he_cannot()
    {
        OpenCheats(Run, "Player");
        Run.Tap("Teams");
        Run.AwaitScene("SocialTeamCheatsModal");
        var team = Run.Await("Team").FindBelow<InputField>()!;
        // With no name in the field the request fails, which shows a message and logs one error.
        Run.Tap("Add to team");
        Run.AwaitScene(ScenePaths.kGenericMessageModal.name!);
        Assert.Single(TakeErrors());
        Run.Press(Key.Escape);
        Run.AwaitScene("SocialTeamCheatsModal");

        team.Text = "Gulls";
        Run.Tap("Add to team");
        Run.Settle();
        // Emptied on purpose: only the refresh can put the name back, so it proves that the player
        // is in the team.
        team.Text = "";
        Run.Tap("Refresh all");
        Run.Settle();
        Assert.Equal("Gulls", team.Text);
    }

    /// <summary>
    /// Expects a game that is not yet in the town. It takes the game as a parameter because one
    /// test opens the panel in a second game.
    /// </summary>
    private static void OpenCheats(GameRun run, string page)
    {
        run.StartInTown();
        run.Press(Key.F12);
        run.AwaitScene("Cheats");
        run.Tap(page);
        run.Settle();
    }

    private void Choose(string dropdown, int option)
    {
        var choice = Run.Await(dropdown).FindBelow<Dropdown>()!;
        Run.Tap($"{dropdown}/Dropdown");
        // The rows stand in the order of the options, so the place of the number among these finds
        // the row. A number that is not offered gives −1, and the lookup throws.
        var row = Run.FindAll("Dropdown List/Option")[choice.Options.ToList().IndexOf($"{option}")];
        Run.Tap(Run.PlaceOf(row));
        Run.Step(2);
        // Makes sure that the tap has hit the right row before a test goes on with a wrong choice.
        Assert.Equal($"{option}", choice.Options[choice.Index]);
    }
}
