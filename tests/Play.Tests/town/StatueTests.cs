/*
 * Plays the statue's story from the marker in town to the finished building, and checks what is
 * paid and saved if the player leaves halfway or if the story cannot be loaded. The tests first
 * call GoToTown, which builds the fields and moves the camera so that the marker is there to be
 * clicked. They compare the balance of currency 7 and the state of the group "statue" from before
 * and after.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests Mabel's statue: a cut-scene before the player chooses its look, and one after it.</summary>
public sealed class StatueTests : PlayTest
{
    private const string Marker = "Marker statue";

    /// <summary>
    /// Whether the diner's sign is visible. It is hidden in cut-scenes, where it would cover characters.
    /// </summary>
    private static bool SignIsShown =>
        Runtime.Scenes.FindObject("Venue 1 sign")!.GetComponent<SpriteRenderer>()!.Colour.A > 0.99f;

    /// <summary>
    /// The town is free once no story, cut-scene, input lock or letterbox is left and the things
    /// hidden for a change of the map are visible again. One flag alone could change before the
    /// others.
    /// </summary>
    private static bool TownIsFree => !SceneManager.Instance.StoryInProgress
        && !MapSceneManager.Instance.IsCutsceneInProgress && !MapSceneManager.Instance.GetIsMapInputDisabled()
        && MapSceneManager.Instance.mapChangeDoobersVisible && !LetterboxController.Instance.IsBusy;

    [Fact]
    public void Mabel_talks_before_the_choice_and_is_content_after_it()
    {
        GoToTown();
        // Read before the choice, because the test checks that the balance falls and not by how
        // much.
        var stars = Player.GetCurrencyBalance(7);

        Run.Tap(Marker);
        Run.AwaitScene("ConversationModal");
        Assert.True(SceneManager.Instance.StoryInProgress);
        Assert.False(SignIsShown);
        Picture("statue-talk");
        Run.Tap("Skip");
        Run.AwaitScene("MapGroupSelect");
        Run.Tap("cup_mapgroupselect_button");
        Run.Tap("Confirm");
        Run.AwaitScene("Map");
        // The second scene starts after the choice, so its start is awaited before its speech
        // bubble.
        Run.Until(() => MapSceneManager.Instance.IsCutsceneInProgress);
        Run.Await("Speech bubble");
        Picture("statue-done");

        Run.Until(() => TownIsFree && SignIsShown, seconds: 30);
        Assert.Equal("cup", MapSceneManager.Instance.GetGroupState("statue"));
        Assert.True(Player.GetCurrencyBalance(7) < stars);

        // Whoever returns for another look is not told again that there is none.
        MapSceneManager.Instance.BeginMapGroupSelection(
            "statue", null, 0, false, GroupTransition.TransitionSpeed.Default, null);
        Run.AwaitScene("MapGroupSelect");
        Assert.False(MapSceneManager.Instance.IsCutsceneInProgress);
    }

    [Fact]
    public void Who_leaves_in_the_middle_of_the_scene_has_paid_nothing()
    {
        GoToTown();
        var stars = Player.GetCurrencyBalance(7);
        Run.Tap(Marker);
        Run.AwaitScene("ConversationModal");

        // Leaves during the talk, before a look was chosen or paid for.
        Run.Restart();
        Run.StartInTown();

        Run.Until(() => TownIsFree);
        Assert.Equal("default", MapSceneManager.Instance.GetGroupState("statue"));
        Assert.Equal(stars, Player.GetCurrencyBalance(7));
    }

    [Fact]
    public void Without_the_story_the_marker_fails_and_the_town_still_answers()
    {
        // Spoils the bundle before the game starts, so that loading the story fails.
        File.WriteAllText(Install().PathOf("bundle_story"), "noise");
        GoToTown();
        // Takes away the errors so far, so that the check below counts those caused by the marker.
        TakeErrors();

        Run.Tap(Marker);
        Run.Wait(3);

        Assert.Single(TakeErrors(), static line => line.Contains("statue_intro", StringComparison.Ordinal));
        Assert.True(TownIsFree);
        Run.Tap("PlayButton/Play");
        Run.AwaitScene("LevelIntro");
        TakeErrors();
    }

    /// <summary>Opens the town with the fields built, after which Mabel asks for the statue.</summary>
    private void GoToTown()
    {
        Options = Options with { Player = "diner" };
        Run.StartInTown();
        // Set from the callback, so a failed change leaves it false and the wait below does not
        // succeed.
        var isBuilt = false;
        MapManager.Instance.SetGroupState(
            "fields", "cabbages", GroupTransition.TransitionSpeed.Instant, success => isBuilt = success);
        Run.Until(() => isBuilt);
        // Unlike the change above, this takes the end of the camera's move as enough and ignores
        // the value passed to the callback.
        var isThere = false;
        MapCameraManager.Instance.CameraPanZoomTo(
            "statue", new Rect(0.2f, 0.2f, 0.6f, 0.6f), null, _ => isThere = true, false, true);
        Run.Until(() => isThere);
        Run.Settle();
        Run.Await(Marker);
    }
}
