/*
 * Plays the cut-scenes behind the buttons of the "GalleryCutscenes" scene and checks that each one
 * hands the town back. OpenTrial lays that scene over the town, FindScenes lists its buttons, and
 * each is played and then either led to its end or stopped. AwaitFreeTown has to pass before the
 * next one starts, so that a failure belongs to the scene that caused it, and LeaveTrial returns
 * to the map. Two further tests start the game themselves, for the first scene of a new game and
 * for the bakery during the fireworks.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests cut-scenes in town.</summary>
public sealed class CutsceneTests : PlayTest
{
    /// <summary>
    /// Seconds after which a playing scene is stopped. Each scene is played once for each of them.
    /// </summary>
    private static readonly double[] s_Moments = [0.1, 0.6, 1.4];

    private static readonly string[] s_Covers =
        ["LetterboxController", "ScreenWipeController", "ParticleScreenWipeController", "SplashNode"];

    /// <summary>
    /// One failing condition is enough to call the town busy, for example a single object from
    /// s_Covers that still exists.
    /// </summary>
    private static bool TownIsFree => !SceneManager.Instance.StoryInProgress
        && !Array.Exists(s_Covers, static name => Runtime.Scenes.FindObject(name) != null)
        && MapSceneManager.Instance.mapChangeDoobersVisible && !MapContentQueue.Instance!.IsPaused;

    [Fact]
    public void A_new_game_shows_its_first_scene_as_soon_as_the_loading_screen_opens()
    {
        Options = Options with { HasTutorials = true };
        Run.Start();
        Run.Tap("Play");
        // Waits for the loading screen to begin first. Otherwise the next wait could end at once
        // on the state from before the tap.
        Run.Until(static () => !SceneTransitionUI.IsComplete);
        Run.Until(static () => SceneTransitionUI.IsComplete, 30);
        // Nothing is awaited here, so the scene must already run in the very step in which the
        // loading screen has opened.
        Assert.True(MapSceneManager.Instance.IsCutsceneInProgress);
        Assert.Equal((false, false), (ParticleScreenWipeController.Instance.IsDark, Runtime.Drawing.IsCovered));
    }

    [Theory]
    [InlineData("3-1-5", false)]
    [InlineData("all", true)]
    public void The_bakery_is_lit_during_the_fireworks_only_when_it_is_open(string player, bool isLit)
    {
        Options = Options with { Player = player };
        Run.StartInTown();
        Run.Do("play fireworks", "wait 5");
        Assert.Equal(isLit, Run.Sees("Bakery/Open"));
    }

    [Fact]
    public void Every_scene_of_the_trial_comes_to_its_end_and_gives_the_town_back()
    {
        var stage = OpenTrial();
        foreach (var scene in FindScenes())
        {
            scene.Play();
            // The check after these steps shows that TownIsFree notices a running scene. Without
            // it, the wait at the end could pass for a scene that never started.
            Run.Step(3);
            Assert.False(TownIsFree, $"{scene.m_Scene} leaves the town alone");
            Run.Until(
                () =>
                {
                    // Some wait for a tap, and one for a choice.
                    if (!CloseOthers())
                        Run.Tap(new Vector2(1400, 500));
                    return !stage.IsPlaying;
                },
                seconds: 60, what: $"the end of {scene.m_Scene}");
            // CloseOthers tries "Cancel" before other buttons, so the scene that asks for a choice
            // ends as cancelled.
            var expected = scene.m_Scene.Name == "trial_choose_a_look"
                ? SuccessFailCancel.UserCancel
                : SuccessFailCancel.Success;
            // The scene stands on both sides only so that a failure names it.
            Assert.Equal((scene.m_Scene, expected), (scene.m_Scene, stage.Result));
            AwaitFreeTown(scene);
        }
        Assert.InRange(stage.Calls, 2, 9);
        LeaveTrial();
    }

    [Fact]
    public void A_scene_that_is_stopped_at_any_moment_gives_the_town_back()
    {
        var stage = OpenTrial();
        foreach (var scene in FindScenes())
        {
            foreach (var moment in s_Moments)
            {
                scene.Play();
                Run.Wait(moment);
                stage.Stop();
                // The condition also acts: each look closes a covering window if it can, and rest
                // only counts once the list is on top again.
                Run.Until(() => !CloseOthers() && Run.IsAtRest);
                AwaitFreeTown(scene);
            }
        }
        LeaveTrial();
    }

    private GalleryCutscenes OpenTrial()
    {
        Options = Options with { Player = "diner" };
        Run.StartInTown();
        SceneManager.Instance.PushScene(new AssetPath("bundle_gallery", "GalleryCutscenes"));
        Run.AwaitScene("GalleryCutscenes");
        Run.Settle();
        return Run.Host.Scenes.Find<GalleryCutscenes>()!;
    }

    private List<GalleryCutsceneButton> FindScenes() => Run.Host.Scenes.FindAll<GalleryCutsceneButton>();

    /// <returns>Whether another screen covered the list.</returns>
    private bool CloseOthers()
    {
        if (Run.TopScene == "GalleryCutscenes")
            return false;
        // A window that still moves is left alone until a later call. The first button that can be
        // tapped ends the row.
        if (Run.IsAtRest)
            _ = Run.TryTap("Cancel") || Run.TryTap("Skip") || Run.TryTap("OK");
        return true;
    }

    private void AwaitFreeTown(GalleryCutsceneButton scene)
    {
        Run.Until(() => TownIsFree, seconds: 3, what: $"the town after {scene.m_Scene}");
        // Gives objects that are just being removed time to go before the search for leftovers.
        Run.Step(2);
        Assert.All(
            ["prop", "figure", "tester", "other_camera", "title", "Cutscene_WaitForAnyTapNode"],
            name => Assert.True(Run.Host.Scenes.FindObject(name) == null, $"{scene.m_Scene} leaves {name} behind"));
    }

    /// <summary>Leaves the sample, and waits until the town accepts taps again.</summary>
    private void LeaveTrial()
    {
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.Settle();
        Assert.False(MapSceneManager.Instance.GetIsMapInputDisabled());
    }
}
