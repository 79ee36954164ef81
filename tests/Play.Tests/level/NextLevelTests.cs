/*
 * Ends a shift in different ways and checks which scene comes next: the intro of the next level,
 * the store, a place to build, the quests or the town. The tests choose a player through Options
 * before starting, enter a level, end it and then leave the outro by a button or with
 * GoThroughOutro. Play and Open serve the special kinds of shift, which are reached from the town
 * in different ways. Checks on Run.Stepped watch for scenes that must not even appear briefly, so
 * the moment they are attached matters.
 */
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class NextLevelTests : PlayTest
{
    /// <summary>
    /// In seconds: 3 * 24 * 3600 = 259200.
    /// </summary>
    private const int ThreeDays = 3 * 24 * 3600;

    /// <param name="intro">Scene that opens by itself after a won shift of its kind.</param>
    [Theory]
    [InlineData("VIPLevelIntro", "2-2-5")]
    [InlineData("EpisodeLevelIntro", "pizzeria")]
    [InlineData("InfiniteQuickPlayLevelIntro", "all")]
    [InlineData("CookingLevelIntro", "2-1-7")]
    public void The_next_level_opens_without_a_glimpse_of_the_town(string intro, string player)
    {
        Options = Options with { Player = player };
        Run.StartInTown();
        Play(intro);
        if (intro == "CookingLevelIntro")
            Run.RunOutOfTime(coins: 0);
        else
            Run.EndShift(stars: 1);
        Run.GoThroughOutro();

        // Attached only now, because the town was rightly on top before the shift. It may still be
        // the top scene during a transition; only a completed transition to it fails.
        Run.Stepped += () => Assert.False(Run.TopScene == "Map" && SceneTransitionUI.IsComplete);
        Run.AwaitScene(intro, 30);
    }

    /// <summary>The finished level opens a lesson, which is still loading when the result arrives.</summary>
    [Fact]
    public void Three_clicks_lead_past_stars_and_rewards()
    {
        Options = Options with { Player = "1-1-4", HasTutorials = true };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(1, 1, 4));
        Run.EndShift(stars: 3);
        TapBelowRewards("Next");
        Run.Until(() => Run.TopScene is "VenueStore" or "LevelIntro", 30);
        // Whichever of the two scenes came up, the level to follow 1-1-4 must already be settled.
        Assert.Equal(new LevelPath(1, 1, 5), LevelOutroController.Instance.NextLevel);
    }

    [Fact]
    public void The_next_level_shows_its_window_even_without_boosts()
    {
        Options = Options with { Player = "1-1-4" };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(1, 1, 4));
        Run.EndShift(stars: 3);
        TapBelowRewards("Next");
        Run.AwaitScene("LevelIntro", 30);
        // The finished shift below is not paused.
        Run.Host.Send(new PlatformEvent(PlatformEventKind.FocusLost));
        // Plays a frame with the focus lost before time is skipped, so the loss is not delivered
        // together with the return.
        Run.Step();
        Run.Skip(5);
        Run.Host.Send(new PlatformEvent(PlatformEventKind.FocusGained));
        Run.Wait(2);
        Assert.Equal("LevelIntro", Run.TopScene);
        // The window alone is not enough: the selection must still be 1-1-5 and not the finished
        // 1-1-4.
        Assert.Equal(new LevelPath(1, 1, 5), LevelSelectionController.Instance.SelectedLevel!.Path);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map", 30);
    }

    [Fact]
    public void The_venue_stays_loaded_for_the_next_shift_there_but_not_for_the_town()
    {
        const string venue = "bundle_venue_1_scene";
        Options = Options with { Player = "1-1-4" };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(1, 1, 4));
        // The object itself is kept, because Assert.Same below also fails if the bundle was
        // unloaded and loaded again under the same name.
        var bundle = Runtime.Bundles.Find(venue);
        Assert.NotNull(bundle);
        Run.EndShift(stars: 3);
        TapBelowRewards("Next");
        Run.Tap("LevelIntro/Play");
        Run.AwaitScene("Venue_1", 30);
        Assert.Same(bundle, Runtime.Bundles.Find(venue));

        // The second shift is abandoned, which leads to the town; there the bundle must be gone.
        Run.BeginShift();
        Run.Wait(2);
        Run.Press(Key.Escape);
        Run.Tap("Quit");
        Run.Tap("LevelQuitConfirm/Quit");
        Run.GoThroughOutro();
        Run.AwaitScene("Map", 30);
        Assert.Null(Runtime.Bundles.Find(venue));
    }

    [Fact]
    public void Who_chooses_the_town_after_a_lost_shift_stays_there()
    {
        const string intro = "InfiniteQuickPlayLevelIntro";
        Options = Options with { Player = "all" };
        Run.StartInTown();
        Play(intro);
        Run.RunOutOfTime(coins: 0);
        Run.AwaitScene("LevelOutro");
        Run.Wait(6);
        Run.Tap("Way on/Continue");
        // The store may open on the way; Escape then closes it, and the town has to follow in both
        // cases.
        Run.Until(() => Run.TopScene is "Map" or "VenueStore", 30);
        if (Run.TopScene == "VenueStore")
            Run.Press(Key.Escape);
        Run.AwaitScene("Map", 30);
        // An intro that opened by itself would do so after the town appeared, so the top scene is
        // checked again after a while.
        Run.Wait(4);
        Assert.Equal("Map", Run.TopScene);
    }

    /// <summary>The quest ends in town, with a reward, once the player goes there.</summary>
    [Theory]
    [InlineData("1-2-3")]
    [InlineData("1-4-2")]
    public void The_next_level_follows_at_once_and_the_story_waits_in_town(string player)
    {
        Options = Options with { Player = player, HasStory = true };
        Run.StartInTown();
        // The row gives both the player and the level he plays; a text that cannot be read would
        // become the default path.
        Run.EnterLevel(GameRun.TryReadLevel(player, out var level) ? level : default);
        new Waiter(Run, Pace.Average).PlayShift();
        // Checked before going on: without a quest that is due, nothing could interrupt the way to
        // the next level and the test would prove nothing.
        Assert.True(QuestIntroOutroController.Instance.IsQuestDue());
        TapBelowRewards("Next");
        // Stops at the first loaded scene that is not the outro, so a detour through the town
        // would be caught by the next check.
        Run.Until(static () => SceneManager.Instance.GetTopLoadedScene()?.Name != "LevelOutro", 30);
        Assert.Equal("LevelIntro", Run.TopScene);
        // A second look, for a story that would push itself in front with a delay.
        Run.Wait(2);
        Assert.Equal("LevelIntro", Run.TopScene);
        Run.Press(Key.Escape);
        // Closing the intro leaves the player in town, where the waiting quest has to be played
        // off within the limit.
        Run.Until(static () => !QuestIntroOutroController.Instance.IsQuestDue(), 60);
    }

    [Theory]
    [InlineData("1-1-4", "SpendStarsModal")]
    [InlineData("1-1-8", "MapGroupSelect")]
    [InlineData("3-1-1", "ProgressModal")]
    [InlineData("1-2-2", "LevelIntro")]
    public void The_other_button_leads_to_what_can_be_built_or_past_new_upgrades_to_the_next_level(
        string player, string next)
    {
        Options = Options with { Player = player, HasStory = true };
        Run.StartInTown();
        Run.EnterLevel(GameRun.TryReadLevel(player, out var level) ? level : default);
        Run.EndShift(stars: 3);
        Run.AwaitScene("LevelOutro", 30);
        Run.Wait(6);
        // Compares two truths, so the text must be there for 3-1-1 and must be missing in the
        // other rows.
        Assert.Equal(next == "ProgressModal", Run.Texts().Contains("To the quests"));
        Picture($"outro-way-on-{player}");
        Run.GoThroughOutro();
        Run.AwaitScene(next, 60);
    }

    [Fact]
    public void The_reward_of_a_side_quest_does_not_keep_a_builder_from_the_place()
    {
        const int berryPies = 151;
        Options = Options with { Player = "1-1-8", HasStory = true, IsDeveloper = true };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(1, 1, 8));
        // Advanced after entering the level, so the quest is completed while the shift is on. The
        // expected scene is the one that 1-1-8 leads to without this quest.
        QuestManager.Instance.CheatAdvanceQuest(berryPies, 100);
        Run.EndShift(stars: 3);
        Run.GoThroughOutro();
        Run.AwaitScene("MapGroupSelect", 60);
        // Makes sure that there was a completed side quest at all; otherwise reaching the place
        // would say nothing.
        Assert.True(QuestManager.Instance.IsQuestWithIdCompleted(berryPies));
    }

    [Fact]
    public void Who_has_repeated_an_old_level_goes_from_the_upgrades_to_the_first_new_one()
    {
        Options = Options with { Player = "1-2-2", HasStory = true };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(1, 1, 8));
        Run.EndShift(stars: 3);
        // From the end of the shift on, the town must not be on top in any step.
        Run.Stepped += () => Assert.NotEqual("Map", Run.TopScene);
        Run.GoThroughOutro();
        Run.AwaitScene("LevelIntro", 60);
        // The player stands at 1-2-2 and has replayed 1-1-8, so 1-1-9, the level after the
        // replayed one, would be wrong.
        Assert.Equal(new LevelPath(1, 2, 2), LevelSelectionController.Instance.SelectedLevel!.Path);
    }

    [Theory]
    [InlineData("1-1-10", "Chapter 2, level 1")]
    [InlineData("1-4-5", "Chapter 5, level 1")]
    [InlineData("2-2-10", "Chapter 7, level 1")]
    public void After_a_chapter_the_play_button_leads_to_the_next_one(string last, string next)
    {
        Options = Options with { Player = last };
        Run.StartInTown();
        Run.EnterLevel(GameRun.TryReadLevel(last, out var level) ? level : default);
        Run.EndShift(stars: 1);
        Run.GoThroughOutro();
        CloseTasks();
        // The button must name the new chapter before it is tapped; after 1-1-10, for instance,
        // that is chapter 2, level 1.
        Assert.Contains(next, Run.Texts());
        Run.Tap("PlayButton/Play");
        Run.AwaitScene("LevelIntro");
    }

    /// <summary>
    /// Needs the town on screen. Returns only when the shift is running and no transition is left,
    /// so that callers can end it at once.
    /// </summary>
    private void Play(string intro)
    {
        Open(intro);
        Run.AwaitScene(intro);
        Run.Wait(2);
        Run.Tap($"{intro}/Play");
        // The pattern is also false while there is no SceneManager instance, so no separate null
        // check is needed.
        Run.Until(static () => SceneManager.Instance is { GameplayInProgress: true, IsTransitioning: false });
        Run.Wait(2);
    }

    private void Open(string intro)
    {
        switch (intro)
        {
            case "VIPLevelIntro":
                Run.Skip(ThreeDays);
                VIPLevelIntro.Open(null);
                break;
            // This kind shows an information scene first; its button leads on to the intro that
            // Play waits for.
            case "EpisodeLevelIntro":
                Run.OpenLanternNights();
                Run.AwaitScene("EpisodeLevelInfo");
                Run.Settle();
                Run.Tap("Let’s go");
                break;
            case "InfiniteQuickPlayLevelIntro":
                Run.Tap("PlayButton/Play");
                break;
            // Takes all names without a case of their own, here CookingLevelIntro.
            default:
                Run.OpenVan();
                break;
        }
    }
}
