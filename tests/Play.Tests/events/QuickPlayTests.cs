/*
 * Tests the endless shifts that follow the story: how they are dealt, paid, unlocked and pointed
 * out, and the treasure that wins dig up. Dealt, Biscuits, Treasure and Place read the game's
 * present state at each use, so a test has to store a value before it can compare it with a later
 * one. OpenIntro leads from town to the intro, Win plays on from an intro that is already open,
 * and Play makes the whole round from town and back.
 */
using System.Numerics;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests quick play, which the play button offers after the story.</summary>
public sealed class QuickPlayTests : PlayTest
{
    /// <summary>
    /// Serves both as the scene to wait for and as the start of the path to its buttons.
    /// </summary>
    private const string Intro = "InfiniteQuickPlayLevelIntro";

    private static LevelPath Dealt => InfiniteQuickPlayCache.Instance.GetStatus().levelOverride.currentLevelSelection.path;

    private static int Biscuits => Player.GetCurrencyBalance((int)StaticConfig.CurrencyType.kNeighborhood4Star);

    [Fact]
    public void A_lost_shift_is_dealt_again_and_a_won_one_pays_biscuits_and_leads_elsewhere()
    {
        Options = Options with { Player = "all", Trial = "noDigs" };
        Run.StartInTown();
        var first = Dealt;
        // A win must add 5 biscuits and leave this total alone, as quick play earns no stars of
        // the story.
        var stars = Player.GetTotalStarsEarned();
        Picture("quick-play-town");
        Assert.Contains(
            InfiniteQuickPlayLevelSelector.GetVenueName(),
            Run.FindAll("PlayButton/Label").Select(static label => label.GetComponent<Label>()!.Text));
        Play(stars: 0);
        Assert.Equal(first, Dealt);
        // The lost shift must also survive a restart, or a player could get another by leaving the
        // game.
        Run.Restart();
        Run.StartInTown();
        Assert.Equal(first, Dealt);
        Play(stars: 1);
        Assert.Equal(5, Biscuits);
        Assert.Equal(stars, Player.GetTotalStarsEarned());
        // Compares the restaurants and not the whole paths, so another level in the same
        // restaurant would fail.
        Assert.NotEqual(first.venueId, Dealt.venueId);
    }

    [Fact]
    public void Two_digs_open_the_chest_also_for_a_player_who_has_left_before()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        OpenIntro();
        var place = Place;
        Assert.NotEqual("", place);
        // Finn waits at the chest.
        Assert.Null(MapCharacterManager.Instance!.FindCharacter("finn"));
        // Two wins make one dig. The intro comes back after each, but after the second it gives
        // way to the map, where the dig is counted.
        Win();
        Run.AwaitScene(Intro, 60);
        Win();
        Run.AwaitScene(Intro, 60);
        Run.AwaitScene("Map");
        Run.Until(() => !MapContentQueue.Instance!.IsPaused, 30);
        Assert.Equal((1, place), (Treasure!.dig, Place));

        // The third and fourth win make the second dig, which opens the chest.
        OpenIntro();
        Win();
        Run.AwaitScene(Intro, 60);
        Win();
        // Taken after the last win but before the restart, so the chest's 300 coins and 1 pearl
        // must be paid when the player comes back.
        var (coins, pearls) = (Player.GetCurrencyBalance(1), Player.GetCurrencyBalance(2));
        Run.Restart();
        Run.StartInTown();
        Run.Until(() => Treasure is null, 60);
        Run.Wait(2);
        Picture("treasure-chest");
        Assert.Equal((coins + 300, pearls + 1), (Player.GetCurrencyBalance(1), Player.GetCurrencyBalance(2)));
        Run.Press(Key.Escape);
        Run.Until(() => Run.TopScene == "Map");
        var view = MapSceneManager.Instance.mapInput!;
        // The view has moved to the chest. It has to be back at its usual place before the play
        // button is used again.
        Run.Until(() => view.Transform.Position == view.FirstViewPlace, 10, "the usual view");

        OpenIntro();
        // A new treasure starts with no digs, asks for 4 and lies elsewhere.
        Assert.Equal((0, 4), (Treasure!.dig, Treasure.digTarget));
        Assert.NotEqual(place, Place);
    }

    [Fact]
    public void A_win_that_the_server_hears_of_late_keeps_nobody_from_the_next_shift()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        OpenIntro();
        var first = Dealt;
        Run.Wait(1.5);
        Run.Tap($"{Intro}/Play");
        Run.AwaitScene($"Venue_{first.venueId}", 60);
        Run.Wait(2);
        // Gives exactly the coins of the first goal when time runs out, so the shift is won by the
        // narrowest margin.
        Run.RunOutOfTime(coins: LevelSelectionController.Instance.SelectedLevel!.winConditions[0].target);
        Run.Until(() => Contexts.sharedInstance.game.hasLevelEndDelay);
        GameRun.CountEverybodyAsServed();
        // The server stops once the shift is decided but its result has not arrived there, so the
        // win has to wait on the player's side.
        Run.StopServer();
        Run.Await("ConnectionErrorDialog/Panel", 90);
        // Closes whatever is open, one window a second, until town is reached or 60 tries are used
        // up.
        for (var second = 0; second < 60 && Run.TopScene != "Map"; second++)
        {
            Run.Press(Key.Escape);
            Run.Wait(1);
        }
        Run.StartServer();
        // The dialog may come more than once or not at all, so Retry is tapped whenever it is
        // there, until no request is left.
        Run.Until(() =>
        {
            Run.TryTap("ConnectionErrorDialog/Retry");
            return !HttpUtils.AreRequestsActiveOrPending();
        }, 90);
        Run.Wait(3);
        // The game may have returned to the intro by itself; otherwise it is opened from town.
        if (Run.TopScene != Intro)
            OpenIntro();
        Run.Wait(2);
        // The late report must pay once, 5 biscuits and not 10, and a new shift must have been
        // dealt.
        Assert.Equal(5, Biscuits);
        Assert.NotEqual(first, Dealt);
        Run.Tap($"{Intro}/Play");
        Run.AwaitScene($"Venue_{Dealt.venueId}", 60);
        TakeErrors();
    }

    [Fact]
    public void The_last_level_of_the_story_opens_it_and_the_player_hears_of_it_once()
    {
        const string welcome = "InfiniteModeUnlocked";
        Options = Options with { Player = "3-2-5", HasTutorials = true };
        Run.StartInTown();
        // Quick play must still be closed here, or the win below would not be what opens it.
        Assert.False(InfiniteQuickPlayCache.Instance.IsUnlockedAndPopulated());
        Run.Tap("PlayButton/Play");
        Run.Tap("LevelIntro/Play");
        Run.AwaitScene("Venue_3", 60);
        Run.Wait(2);
        Run.EndShift(stars: 1);
        Run.GoThroughOutro();
        AwaitNews(welcome);
        Picture("quick-play-welcome");
        Run.Tap("Let’s cook!");
        Run.Until(() => Run.TopScene != welcome);
        CloseTasks();
        new Pupil(Run).Follow("kVovadazMode");
        Assert.Equal(Intro, Run.TopScene);

        Run.Restart();
        Run.StartInTown();
        // Gives the welcome 8 seconds to come a second time after the restart.
        Run.Wait(8);
        Assert.NotEqual(welcome, Run.TopScene);
    }

    [Fact]
    public void It_waits_until_the_levels_of_other_restaurants_are_won()
    {
        Options = Options with { Player = "11-1-10", HasTutorials = true };
        Run.StartInTown();
        Run.Tap("PlayButton/Play");
        Run.AwaitScene("LevelIntro");
        // The play button must lead to the open level of restaurant 11 and not to quick play.
        // Winning that level brings the welcome.
        Assert.Equal(new LevelPath(11, 1, 10), LevelSelectionController.Instance.SelectedLevel!.Path);
        Run.Tap("LevelIntro/Play");
        Run.AwaitScene("Venue_11", 60);
        Run.Wait(2);
        Run.EndShift(stars: 1);
        Run.GoThroughOutro();
        AwaitNews("InfiniteModeUnlocked");
    }

    [Theory]
    [InlineData("HudRegattaButton", "NIPIntroOutroModal")]
    [InlineData("Guests", "CharacterLibrary")]
    public void While_the_next_shift_is_pointed_out_other_buttons_work_too(string button, string scene)
    {
        StartInFreePlay();
        // The arrow must be up before the other button is tapped, as the test is about a tap made
        // in spite of it.
        Run.Until(() => Pupil.Lesson == "kVovadazMode", 60, "the arrow");
        Run.Wait(3);
        Run.TapInColumn(button);
        Run.AwaitScene(scene);
        Run.Press(Key.Escape);
        Run.Until(() => Run.TopScene != scene);
    }

    [Fact]
    public void The_next_shift_is_no_longer_pointed_out_once_the_player_has_done_two_other_things()
    {
        StartInFreePlay();
        Run.Until(() => Pupil.Lesson == "kVovadazMode", 60, "the arrow");
        Run.Wait(3);
        var camera = MapSceneManager.Instance.mapInput!.Transform;
        var before = camera.Position.X;
        // Moving the view is not one of the two things: the lesson must still be there at the
        // first look in the loop. It is there again after Guests is closed, and gone after Quests.
        Run.Drag(new Vector2(800, 500), new Vector2(500, 500));
        Assert.NotEqual(before, camera.Position.X, 0.5f);

        foreach (var (button, scene) in new[] { ("Guests", "CharacterLibrary"), ("Quests", "ProgressModal") })
        {
            Assert.Equal("kVovadazMode", Pupil.Lesson);
            Run.Tap(button);
            Run.AwaitScene(scene);
            Run.Settle();
            Run.Press(Key.Escape);
            Run.AwaitScene("Map");
            Run.Wait(2);
        }
        Assert.Null(Pupil.Lesson);
    }

    private static VovadazTreasureStatus? Treasure => VovadazTreasureManager.Instance.Status;

    private static string Place => LocalSaveManager.Instance.GetMapVovadazTreasureClientId();

    /// <summary>
    /// Needs the intro to be open already. It returns after the outro without waiting for a scene,
    /// because what follows differs: the intro again, the map or the chest.
    /// </summary>
    private void Win()
    {
        Run.Wait(1.5);
        Run.Tap($"{Intro}/Play");
        Run.AwaitScene($"Venue_{Dealt.venueId}", 60);
        Run.Wait(2);
        Run.EndShift(stars: 1);
        Run.GoThroughOutro();
    }

    [Fact]
    public void The_tasting_board_leads_to_quick_play_after_the_story()
    {
        Options = Options with { Player = "all", Trial = "noDigs" };
        Run.StartInTown();
        Run.TapInColumn("HudBoardButton");
        Run.AwaitScene("BriskoDelightScreen");
        Run.Settle();

        Run.Tap("BriskoDelightScreen/Play");

        Run.AwaitScene(Intro, 60);
    }

    [Fact]
    public void The_goal_shows_the_biscuits_that_a_win_pays()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        OpenIntro();
        Run.Wait(2);

        // Single also demands that the intro shows just one goal, and hands it over for the check
        // below.
        var goal = Assert.Single(SceneUtils.GetComponentInScene<WinConditionsBrowser>(Run.Host.Scenes.Active!)!.m_Goals);

        Assert.Equal("+5", goal.m_NotAchievedQuantity!.Text);
    }

    [Fact]
    public void The_crate_on_the_beach_says_where_biscuits_come_from()
    {
        Options = Options with { Player = Stop.Find("Map.Dig")!.Player };
        Stop.Find("Map.Dig")!.Open(Run);
        // Drags the view across the map until the crate is on screen and can be tapped.
        Run.Drag(new Vector2(1400, 200), new Vector2(100, 900), 0.5);
        Run.Wait(2);

        Run.Tap("biscuit-crate");

        Run.AwaitScene("VovadazTreasureInfoModal");
        Assert.Contains(Run.Texts(), static text => text.Contains("ship’s biscuits", StringComparison.Ordinal));
    }

    private void OpenIntro()
    {
        Run.Tap("PlayButton/Play");
        Run.AwaitScene(Intro);
    }

    /// <summary>
    /// Plays one shift from town and returns there with the task windows closed. No stars means a
    /// lost shift, which has no rewards to tap through.
    /// </summary>
    private void Play(int stars)
    {
        OpenIntro();
        Run.Settle();
        Picture($"quick-play-intro-{stars}");
        // Stored before the tap, while the deal is surely the one that the intro shows.
        var venue = $"Venue_{Dealt.venueId}";
        Run.Tap($"{Intro}/Play");
        Run.AwaitScene(venue, 60);
        Run.Wait(2);
        Run.EndShift(stars);
        Run.Wait(4);
        Picture($"quick-play-outro-{stars}");
        if (stars > 0)
        {
            Run.Tap(Run.Host.Display.SafeArea.Size / 2);
            Run.Await("Rewards/Tap to continue");
            Picture("quick-play-rewards");
        }
        Run.GoThroughOutro();
        Run.AwaitScene("Map", 60);
        CloseTasks();
    }
}
