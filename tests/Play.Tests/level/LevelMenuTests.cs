/*
 * Walks from the start screen to a shift by taps and keys and checks what is shown, chosen and
 * paid on the way. StartInTown prepares progress and energy, OpenChapters and OpenLevel go through
 * the chapter menu, and OpenFromTown takes the short way by the play button. Each of these waits
 * for its scene, so they can be chained in that order. Other tests disturb the way with hasty
 * taps, a stopped server, refused requests or a deleted bundle, and then look at the energy, which
 * starts at 30 and pays 5 for a shift.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests the way from the town through chapter menu and level intro into a shift.</summary>
public sealed class LevelMenuTests : PlayTest
{
    private const string Town = "Map";
    private const string Chapters = "PooledChapterMenu";
    private const string Intro = "LevelIntro";
    private const string Venue = "Venue_1";

    private static int Energy => Player.GetEnergyAmount(EnergyType.Standard, true);

    [Theory]
    [InlineData("en", "Earn coins:")]
    [InlineData("de", "Verdiene Münzen:")]
    [InlineData("es", "Gana monedas:")]
    [InlineData("fr", "Gagne des pièces\u202F:")]
    [InlineData("it", "Guadagna monete:")]
    public void The_way_to_a_shift_tells_what_it_asks_for_and_takes_its_price(string language, string goal)
    {
        Options = Options with { Language = language };
        StartInTown(reached: 3);
        Picture($"town-play-{language}");
        OpenChapters();
        Picture($"chapters-{language}");

        OpenLevel(3);
        Picture($"intro-{language}");
        var level = LevelSelectionController.Instance.SelectedLevel!;
        Assert.Equal(goal, Run.Text("Goals/Condition"));
        // The three goals on the screen must show the targets of the level in the same order.
        Assert.Equal(level.winConditions.Select(c => $"{c.target}"), [Goal(1), Goal(2), Goal(3)]);
        Assert.Contains(Run.Texts(), text => text.Contains("energy") && text.EndsWith('5'));
        // A text without a translation would show this placeholder.
        Assert.DoesNotContain(Run.Texts(), text => text.Contains(StringManager.kMissingStringPlaceholder));

        var energy = Energy;
        Run.Tap($"{Intro}/Play");
        Run.Wait(0.3);
        Picture($"intro-paying-{language}");
        Run.Wait(0.2);
        Picture($"intro-paid-{language}");
        Run.Until(() => Run.Sees("SceneManager_SceneTransitionUI"));
        Run.AwaitScene(Venue);
        Assert.Equal(energy - 5, Energy);
        // The choice has to outlast the change of scene.
        Assert.Equal(level.Path, LevelSelectionController.Instance.SelectedLevel!.Path);

        string Goal(int number) => Run.Text($"Goal {number}");
    }

    [Fact]
    public void The_chapter_shows_the_stars_of_each_level_and_its_locks_lead_nowhere()
    {
        Run.Start();
        Run.ReachLevel(3);
        Assert.True(Run.StartLevel(3) && Run.FinishLevel(parties: 10));
        // The third level must end with some of its stars but not all, so that the menu has a
        // partly filled row to show.
        var third = Player.GetNumWinConditionsMet(1, 1, 3);
        Assert.InRange(third, 1, 2);
        LevelSelectionController.Instance.DeselectVenue();
        Run.Tap("Play");
        Run.AwaitScene(Town);
        OpenChapters();
        Picture("chapters-stars");

        // Levels 1 and 2 were passed with full stars by ReachLevel, 3 has what was just earned, 4
        // is open without stars, and 5 to 10 are locked.
        Assert.Equal([3, 3, third, 0, -1, -1, -1, -1, -1, -1], Enumerable.Range(1, 10).Select(StarsOf));
        Assert.True(Run.Sees("LevelButton_1_4/Ring"));
        Assert.Single(Run.FindAll("Ring"));

        Run.Tap("LevelButton_1_5/icon-lock");
        Run.Wait(1);
        // After a tap on a lock the chapter menu must still be on top.
        Assert.Equal(Chapters, Run.TopScene);

        OpenLevel(3);
        Picture("intro-stars");
        Assert.Equal(third, Run.FindAll("Goals/star-38").Count);

        // −1 for a locked level.
        int StarsOf(int level) => Run.Sees($"LevelButton_1_{level}/icon-lock")
            ? -1
            : Run.Await($"LevelButton_1_{level}/Stars").FindAllBelow<Image>()
                .Count(s => !s.Sprite!.Name.EndsWith("empty"));
    }

    [Fact]
    public void Hasty_taps_and_the_back_key_neither_pay_twice_nor_stop_a_start()
    {
        StartInTown();
        OpenChapters();
        // Found once and tapped twice, so that the second tap goes to the same object even if the
        // intro is already opening.
        var first = Run.Await("LevelButton_1_1/Number");
        Run.Tap(first);
        Run.Tap(first);
        Run.AwaitScene(Intro);

        var play = Run.Await($"{Intro}/Play");
        Run.Tap(play);
        Run.Tap(play);
        Run.Press(Key.Escape);
        Run.AwaitScene(Venue);

        // The energy is read after a restart, so it is the saved amount: 30 − 5 = 25, where a
        // double payment would leave 20.
        Run.Restart();
        Run.Start();
        Assert.Equal(25, Energy);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_start_that_fails_costs_nothing_and_can_be_made_up_for(bool isRetried)
    {
        StartInTown();
        OpenFromTown();
        // Stopped when the intro is already open, so that it is the start of the level which
        // fails.
        Run.StopServer();
        Run.Tap($"{Intro}/Play");
        Run.Until(() => HttpUtils.IsErrorDisplayed);

        // The server must be back before the tap, since "Try again" sends the request at once.
        Run.StartServer();
        Run.Tap(isRetried ? "Try again" : "Later");
        if (!isRetried)
        {
            Run.Settle();
            // Whoever puts it off must see the full amount again before a new attempt.
            Assert.StartsWith("30", Run.Text($"{Intro}/energy/Chip"));
            Run.Tap($"{Intro}/Play");
        }
        Run.AwaitScene(Venue);

        // Both branches end with one single payment, however often the start was tried.
        Assert.Equal(25, Energy);
    }

    [Fact]
    public void A_level_that_the_server_refuses_again_and_again_leaves_the_town_as_it_was()
    {
        StartInTown();
        // A static event: the handler alters the level requests until it is taken off again, which
        // has to happen before the town is used normally.
        ALevelRequest.OnInitParams += AskForUnknownLevel;
        Run.Tap("PlayButton/Play");
        Run.Tap("Try again");
        Run.Wait(1);
        Run.Tap("Later");
        Assert.All(TakeErrors(), error => Assert.Contains("400", error));

        ALevelRequest.OnInitParams -= AskForUnknownLevel;
        Run.Wait(1);
        OpenFromTown();
        // The intro is open above the map, so the map must not take taps now.
        Assert.True(MapSceneManager.Instance.GetIsMapInputDisabled());
    }

    [Fact]
    public void A_venue_that_cannot_be_read_leads_back_to_the_start_and_the_game_goes_on()
    {
        // Deleted before the game starts, so that the venue's scene is missing when the shift
        // wants to load it.
        File.Delete(Install().PathOf("bundle_venue_1_scene"));
        StartInTown();
        OpenFromTown();
        Run.Tap($"{Intro}/Play");
        Run.AwaitScene("GenericMessage");
        Assert.Contains("Something is missing", Run.Texts());
        Run.Tap("OK");
        Run.AwaitScene(GameScenes.First);
        // If this stayed set, the game would go on believing that it is on its way to a venue.
        Assert.False(SceneManager.Instance.IsTransitioningToVenue);

        Run.Tap("Play");
        Run.AwaitScene(Town);
        OpenChapters();
        OpenLevel(1);
        // The price of the failed start stays paid: 30 − 5.
        Assert.Equal(25, Energy);
        Assert.Contains(TakeErrors(), error => error.Contains("bundle_venue_1_scene"));
    }

    [Theory]
    [InlineData("Venue 1")]
    [InlineData("PlayButton/Play")]
    public void The_back_key_at_any_moment_after_a_tap_in_town_leaves_no_window_under_a_menu(string tapped)
    {
        StartInTown();
        // Presses Escape 0 to 13 frames after the tap, to catch each moment of a menu that is
        // opening.
        for (var frames = 0; frames < 14; frames++)
        {
            Run.Tap(tapped);
            Run.Step(frames);
            Run.Press(Key.Escape);
            Run.Wait(1);
            Run.Settle();
            // The town alone, or the town with one menu above it.
            Assert.InRange(SceneManager.Instance.GetNumLoadedScenes(), 1, 2);
            // If the first Escape came to nothing the menu is still open, and a second one closes
            // it.
            if (Run.TopScene != Town)
                Run.Press(Key.Escape);
            Run.AwaitScene(Town);
            Run.Wait(1);
            // Both have to be released in every round, or the next tap in town would do nothing.
            Assert.False(MapSceneManager.Instance.GetIsMapInputDisabled() || MapContentQueue.Instance!.IsPaused);
        }

        // With no menu open the same key asks whether to leave, which shows that it still reaches
        // the town.
        Run.Press(Key.Escape);
        Run.AwaitScene("GenericConfirmation");
    }

    [Fact]
    public void A_start_that_the_server_refuses_gives_the_energy_back()
    {
        StartInTown();
        OpenFromTown();
        ALevelRequest.OnInitParams += AskForUnknownLevel;
        Run.Tap($"{Intro}/Play");
        Run.Tap("Later");
        // Back at the full 30 after the refusal, so the later start is the one that costs 5.
        Assert.Equal(30, Energy);
        Assert.Contains(TakeErrors(), error => error.Contains("400"));

        ALevelRequest.OnInitParams -= AskForUnknownLevel;
        Run.Tap($"{Intro}/Play");
        Run.AwaitScene(Venue);
        Assert.Equal(25, Energy);
    }

    [Fact]
    public void Too_little_energy_leads_to_the_refill_and_then_into_the_shift()
    {
        // The amount counts starts and not units: 6 × 5 = 30 leaves nothing.
        StartInTown(spent: 6);
        OpenFromTown();
        Picture("intro-without-energy");
        Run.Tap($"{Intro}/Play");
        Run.AwaitScene(ScenePaths.kOutOfEnergyModal.name!);
        Run.Tap("OutOfEnergyModal/Refill");
        Run.Until(() => Energy == 30);

        Run.Tap($"{Intro}/Play");
        Run.AwaitScene(Venue);
        // The first refill is free.
        Assert.Equal((25, 30), (Energy, Player.GetCurrencyBalance(2)));
    }

    [Fact]
    public void Energy_that_comes_back_while_the_player_waits_is_enough_to_the_last_unit()
    {
        StartInTown(spent: 6);
        OpenFromTown();
        Assert.Equal(0, Energy);

        Run.Skip(300);
        Run.Tap($"{Intro}/Play");
        Run.AwaitScene(Venue);
        // Ending at 0 means that exactly the 5 units needed had come back. A check for more than
        // the price would have refused this start.
        Assert.Equal(0, Energy);
    }

    [Fact]
    public void The_back_key_goes_back_step_by_step_and_the_town_takes_taps_again()
    {
        StartInTown();
        OpenChapters();
        OpenLevel(1);
        foreach (var below in new[] { Chapters, Town })
        {
            Run.Press(Key.Escape);
            Run.AwaitScene(below);
            Run.Wait(0.3);
        }
        // Back in town no venue may stay selected.
        Assert.Null(LevelSelectionController.Instance.SelectedVenue);

        Run.Wait(2);
        OpenFromTown();
        // This intro was opened straight from the town, so the chapter menu was not below it and
        // has to be opened now.
        Run.Tap($"{Intro}/Levels");
        Run.AwaitScene(Chapters);
        Run.Await("LevelButton_1_1/Number");
    }

    [Fact]
    public void A_list_that_moves_below_the_intro_leaves_the_level_chosen()
    {
        Options = Options with { Player = "1-3-1" };
        Run.StartInTown();
        OpenChapters();
        OpenLevel(5);
        var chosen = LevelSelectionController.Instance.GetLevelSelection();

        // The new size and the jump to the start both move the list under the intro, which could
        // make it choose another level.
        Run.Resize(1500, 700);
        Run.Wait(0.5);
        Run.Host.Scenes.FindAll<ChapterMenuScroller>().Single().ScrollTo(0, instantScroll: true);
        Run.Wait(0.5);

        // Checked as well, because the comparison below would also hold if the choice had been
        // wrong from the beginning.
        Assert.Equal(new LevelPath(1, 1, 5), chosen.path);
        Assert.Equal(chosen, LevelSelectionController.Instance.GetLevelSelection());
    }

    [Fact]
    public void The_list_of_levels_opens_at_a_new_chapter_instead_of_the_one_just_finished()
    {
        Run.Start();
        Run.ReachLevel(10);
        // As after a tap on that level.
        var saves = LocalSaveManager.Instance;
        (saves.SelectedVenue, saves.SelectedChapter, saves.SelectedLevel) = (1, 1, 10);
        Assert.True(Run.StartLevel(10) && Run.FinishLevel());
        LevelSelectionController.Instance.DeselectVenue();
        Run.Tap("Play");
        Run.AwaitScene(Town);
        OpenChapters();

        // Level 10 is finished, so the menu must open at chapter 2 although the saved choice still
        // names chapter 1.
        Assert.Equal(2, LevelSelectionController.Instance.SelectedChapter!.id);
    }

    [Fact]
    public void The_play_button_of_the_town_leads_to_the_next_stars()
    {
        StartInTown(reached: 5);
        Assert.Equal("Chapter 1, level 5", Run.Text("PlayButton/Tag"));
        OpenFromTown();
        Picture("intro-guests");
        Assert.Equal(5, LevelSelectionController.Instance.SelectedLevel!.id);
    }

    [Fact]
    public void When_no_stars_are_left_Mabels_table_is_reached_by_its_own_button()
    {
        // The player "all" has no stars left to earn, so the table needs its own button.
        Options = Options with { Player = "all" };
        Run.StartInTown();
        Run.TapInColumn("HudVipButton");
        Run.AwaitScene("VIPLevelIntro");
    }

    [Fact]
    public void From_a_shift_the_way_to_a_level_leads_over_the_town_and_leaves_that_usable()
    {
        Run.Start();
        Run.EnterLevel(1);
        // Null until the callback has come, which keeps "no answer yet" apart from a refusal.
        bool? hasArrived = null;
        DeepLinkHelper.NavigateFromMapToVenue(
            new LevelSelection(1, 1, 1, Level.LevelType.story), result => hasArrived = result);
        Run.AwaitScene(Intro);
        Assert.True(hasArrived);

        DeepLinkHelper.NavigateFromMapToVenue(
            new LevelSelection(1, 1, 9, Level.LevelType.story), result => hasArrived = result);
        // Nothing steps the game between the call and this check, so a refusal must be reported at
        // once.
        Assert.False(hasArrived);
        Assert.Contains("level with id 9 which is not unlocked", Assert.Single(TakeErrors()));

        Run.Press(Key.Escape);
        Run.AwaitScene(Town);
        OpenChapters();
    }

    /// <summary>
    /// Replaces the level in the parameters of a request by one that the server does not know,
    /// which it answers with 400.
    /// </summary>
    private static void AskForUnknownLevel(Dictionary<string, object?> call) =>
        call["level"] = new LevelPath(1, 1, 99).ToDict();

    /// <summary>
    /// Progress and energy are set before the tap on Play, so that the town opens with them.
    /// </summary>
    private void StartInTown(int reached = 1, int spent = 0)
    {
        Run.Start();
        Run.ReachLevel(reached);
        Run.SpendEnergy(spent);
        Run.Tap("Play");
        Run.AwaitScene(Town);
    }

    private void OpenChapters()
    {
        Run.Tap(MapVenueButton.Find(1)!.SceneObject);
        Run.AwaitScene(Chapters);
        // Gives the list time to come to rest before a level in it is tapped.
        Run.Wait(0.7);
    }

    /// <summary>
    /// Needs the chapter menu open with the level unlocked. The name is fixed to 1, so this reaches
    /// levels of chapter 1.
    /// </summary>
    private void OpenLevel(int id)
    {
        Run.Tap($"LevelButton_1_{id}/Number");
        Run.AwaitScene(Intro);
    }

    private void OpenFromTown()
    {
        Run.Tap("PlayButton/Play");
        Run.AwaitScene(Intro);
    }
}
