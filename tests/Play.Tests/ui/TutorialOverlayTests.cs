/*
 * Feeds small made-up tutorials to the tutorial manager and checks the arrow, light, bubble and
 * blocking of taps that they put over the game; further tests cover the window for new dishes and
 * the hints for idle players. Teach turns pairs of step type and parameters into a running
 * tutorial, after which a test taps and waits until InTutorialMode ends. ShowNewDish calls the
 * handler of the step that pushes a scene, without a tutorial around it. Steps that wait 600
 * seconds serve as traps: a test that gets caught in one runs out of time.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;
using Step = (Marrowick.Game.TutorialStepType Type, string Params);

namespace Marrowick.Play.Tests;

/// <summary>Tests what tutorials draw over the game, and hints for inactive players.</summary>
public sealed class TutorialOverlayTests : PlayTest
{
    [Fact]
    public void Arrow_light_and_bubble_stay_with_a_button_in_any_window_and_one_tap_anywhere_goes_on()
    {
        Run.StartInTown();
        Teach(
            (TutorialStepType.PlaceHighlightAtEntity, "entity=\"Quests\""),
            (TutorialStepType.PlaceArrowAtEntity, "entity=\"Quests\" orientation=\"Top\""),
            (TutorialStepType.WaitForAnyTap, "sbText=\"Look at this!\" sbEntity=\"Quests\""),
            (TutorialStepType.WaitForAnyTap, "sbText=\"And this!\" sbPosition=\"0.5,0.5\""));
        // The hint belongs to a step that waits for a tap anywhere, so light and arrow have been
        // placed by now.
        Run.Await("Any tap hint");
        foreach (var (width, height) in new[] { (1600, 1000), (1900, 800), (900, 1000) })
        {
            Run.Resize(width, height);
            Run.Wait(0.5);
            AssertPointsAtQuests();
            // The corners 0 and 2 lie diagonally opposite, so their X values are the left and
            // right edge. In a window 900 wide both have to lie between -1 and 900.
            var bubble = new Vector3[4];
            ((CanvasTransform)Run.Find("All")!.Transform).GetCorners(bubble);
            Assert.InRange(bubble[0].X, -1, bubble[2].X);
            Assert.InRange(bubble[2].X, bubble[0].X, width);
        }
        var camera = Runtime.Drawing.MainCamera!;
        var size = camera.HalfHeight;
        // The check comes in the middle of the zoom: from a half height of 10 the camera goes to 6
        // within a second, and the arrow is compared as soon as it is below 8.
        MapCameraManager.Instance.CameraPanZoomTo(camera.Transform.Position, size * 0.6f, moveTimeOverride: 1);
        Run.Until(() => camera.HalfHeight < size * 0.8f);
        AssertPointsAtQuests();

        // A point away from the button, since the step accepts a tap anywhere.
        Run.Tap(new Vector2(450, 300));
        Run.Until(() => Bubble.m_SpeechBubbleText.Text == "And this!");
        // This tap comes right after the new words and must not count. A second later the same tap
        // does.
        Run.Tap(new Vector2(450, 300));
        Run.Wait(1);
        Assert.True(TutorialManager.Instance.InTutorialMode, "the player cannot have read it yet");
        Run.Tap(new Vector2(450, 300));
        Run.Until(() => !TutorialManager.Instance.InTutorialMode);
        Run.Wait(0.2);
        Assert.False(Run.Sees("TutorialArrow") || Run.Sees("TutorialHighlight") || Run.Sees("TutorialCanvas"));

        // Looks up the button, the arrow and the light anew on each call, because resizing and
        // zooming move them. Both have to be within 3 pixels of the button.
        void AssertPointsAtQuests()
        {
            var target = Run.PlaceOf(Run.Find("Quests")!);
            Assert.Equal(0, Vector2.Distance(target, Run.PlaceOf(Run.Find("Node")!.Transform.Position)), 3f);
            Assert.Equal(0, Vector2.Distance(target, Run.PlaceOf(Run.Find("Hole")!.Transform.Position)), 3f);
        }
    }

    [Theory]
    [InlineData(TutorialStepType.Unknown, "")]
    [InlineData(TutorialStepType.SetStateVariable, "variable1=\"MaxActiveCustomerCount:int=many\"")]
    [InlineData(TutorialStepType.WaitForTaps, "entities=\"Nothing\"")]
    public void What_cannot_go_on_breaks_off(TutorialStepType type, string stepParams)
    {
        Run.StartInTown();
        // The broken step stands between a block on taps and a wait of ten minutes. The mode can
        // end in time only if the whole tutorial is given up, and the tap on the quests then shows
        // that the block has gone with it.
        Teach((TutorialStepType.BlockAllTaps, ""), (type, stepParams), (TutorialStepType.WaitForTime, "waitTime=\"600\""));
        Run.Until(() => !TutorialManager.Instance.InTutorialMode);
        Run.Tap("Quests");
        Run.AwaitScene(ScenePaths.kProgressModal.name!);
        // Breaking off may report errors, which are part of the expected outcome here.
        TakeErrors();
    }

    [Fact]
    public void A_step_sees_that_a_quest_was_completed_before_the_game_started()
    {
        Options = Options with { Player = "1-1-5" };
        Run.StartInTown();
        // Teach numbers the steps from 1, so a completed quest 102 leads to step_3 and the
        // tutorial ends. Any other status leads to step_2, which waits longer than the test does.
        Teach(
            (TutorialStepType.QuestStatusLogicSwitch,
                "questRefId=\"102\" onStatus_Complete=\"step_3\" onStatus_AnyOther=\"step_2\""),
            (TutorialStepType.WaitForTime, "waitTime=\"600\""),
            (TutorialStepType.RemoveBlockAllTaps, ""));
        Run.Until(() => !TutorialManager.Instance.InTutorialMode);
    }

    [Fact]
    public void All_that_is_said_fits_into_the_bubble()
    {
        Run.StartInTown();
        // Loads the canvas without a tutorial, as the texts are put into the bubble by hand.
        TutorialManager.Instance.LoadCanvas(null);
        Run.Until(() => TutorialManager.Instance.TutorialCanvas != null);
        var layout = Bubble.SceneObject.GetComponent<TutorialSpeechBubblePositioner>()!;
        // Takes what follows the first equals sign, so one within the text survives: "tutorial:a=1
        // = 1" becomes "1 = 1".
        var texts = Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "content", "server", "texts"))
            .SelectMany(File.ReadLines)
            .Where(static line => line.StartsWith("tutorial:", StringComparison.Ordinal))
            .Select(static line => line[(line.IndexOf('=') + 1)..])
            .ToArray();
        // Without texts the loop would check nothing and the test would pass.
        Assert.NotEmpty(texts);
        foreach (var text in texts)
        {
            layout.m_SpeechText = text;
            // The layout has to be computed for the new text before the label is measured;
            // otherwise the sizes would belong to the text before.
            layout.OverrideLayout();
            var label = Bubble.m_SpeechBubbleText;
            Assert.True(
                label.GetLayoutSize(Axis.Vertical).Preferred <= label.Transform.Size.Y, $"{text} is too long");
        }
    }

    [Fact]
    public void Only_what_a_step_names_can_be_tapped_until_it_is_skipped()
    {
        Run.StartInTown();
        Teach(
            (TutorialStepType.BlockAllTaps, "sbText=\"Look at this!\" sbPosition=\"0.5,0.5\""),
            (TutorialStepType.WaitForTime, "waitTime=\"600\""));
        Run.Await("Skip");
        // The taps must be refused because of the block and not because the bubble has just
        // appeared, so some time passes first.
        Run.Wait(1.6);
        Run.Tap(Run.Find("Quests")!);
        Run.Wait(1);
        Assert.Equal("Map", Run.TopScene);

        Run.Tap("Skip");
        Run.Until(() => !TutorialManager.Instance.InTutorialMode);
        Run.Tap("Quests");
        Run.AwaitScene(ScenePaths.kProgressModal.name!);
    }

    [Fact]
    public void A_new_dish_is_shown_before_the_shift_and_an_unknown_one_holds_nobody_up()
    {
        Run.StartInTown();
        Run.EnterLevel(4);
        ShowNewDish("103");
        Run.AwaitScene("NewItemModal");
        Assert.Contains("Lemonade", Run.Texts());
        Run.Tap("Close");
        Run.AwaitScene("Venue_1");
        // The number belongs to no dish. The player has to end up in the venue again without
        // having closed a window.
        ShowNewDish("99999");
        Run.AwaitScene("Venue_1");
    }

    [Theory]
    [InlineData("103", true)]
    [InlineData("106", false)]
    public void The_store_is_only_recommended_for_a_new_dish_that_can_be_improved_now(string supply, bool canImprove)
    {
        Run.StartInTown();
        Run.EnterLevel(10);
        ShowNewDish(supply);
        Run.AwaitScene("NewItemModal");
        // The two texts exclude each other: a dish that can be improved now mentions the upgrades,
        // and the other one puts them off until later.
        Assert.Equal(canImprove, Run.Texts().Any(static text => text.Contains("Upgrades")));
        // Otherwise its further pictures would look like dishes of their own.
        Assert.Equal(!canImprove, Run.Texts().Contains("You can improve it later!"));
    }

    [Fact]
    public void After_ten_idle_seconds_a_free_table_is_recommended_and_a_full_hand_is_led_to_the_bin()
    {
        Run.StartInTown();
        Run.EnterLevel(10);
        Run.BeginShift();
        // The limit of 20 seconds leaves room for the ten idle ones.
        Run.Until(() => Says("Click a free table!"), 20);

        // Two coffees are fetched one after the other, with time to walk in between, to fill both
        // hands.
        Run.Tap("v1_coffee");
        Run.Wait(4);
        Run.Tap("v1_coffee");
        Run.Wait(4);
        // The event is posted directly instead of clicking three more times with full hands.
        for (var tap = 0; tap < 3; tap++)
            OnHandsFullEvent.Post();
        Run.Await("TutorialArrow", 3);
        Run.Wait(3);
        // The hint has to disappear by itself, as nothing is tapped after the arrow has come.
        Assert.False(Run.Sees("TutorialArrow") || Run.Sees("TutorialCanvas"));
    }

    [Fact]
    public void In_town_the_button_of_the_quests_glows_when_one_can_be_done_and_tutorials_know_the_places()
    {
        Options = Options with { Player = "1-1-4" };
        Run.StartInTown();
        Run.Wait(6);
        var picture = Run.Find("hud-quests")!.GetComponent<Image>()!;
        // After six seconds in town there is no tint yet. It has to rise above 0.1 within the next
        // six, and may not exceed 0.5 when it is measured.
        Assert.Equal(0, picture.Material!.Get("_TintAmount").X);
        Run.Until(() => picture.Material!.GetNumber("_TintAmount") > 0.1f, 6);
        Assert.InRange(picture.Material!.Get("_TintAmount").X, 0.1f, 0.5f);

        // The names are collected anew, so that objects which have appeared since the last time
        // are found too.
        TutorialManager.Instance.RefreshRegisteredObjects();
        foreach (var name in new[] { "Quests", "Play", "diner_terrace" })
            Assert.True(TutorialManager.Instance.GetRegisteredObjectByName(name) != null, name);
    }

    private static TutorialSpeechBubble Bubble => TutorialManager.Instance.TutorialCanvas!.SpeechBubble;

    /// <summary>
    /// Builds a tutorial that can be skipped and starts it at once, past the usual trigger. Steps
    /// are called step_1, step_2 and so on, which is what jumps in their parameters refer to, while
    /// their index starts at 0.
    /// </summary>
    private static void Teach(params Step[] steps)
    {
        var config = TutorialConfig.Parse(new DictParser(
            Json.ParseObject("""{"id":4999,"name":"kTrial","isSkippable":true,"triggerType":"Other","triggerValue":"trial"}"""),
            typeof(TutorialConfig)));
        TutorialManager.Instance.StartTutorial(new TutorialData(config, [.. steps.Select((step, i) =>
        {
            var stepParams = new Dictionary<string, string>();
            // Fills the dictionary from text such as entity="Quests", so the tests write
            // parameters as one string.
            TutorialStepConfig.ExtractStepParams(step.Params, stepParams);
            return new TutorialStepConfig($"step_{i + 1}", i, step.Type, stepParams, null);
        })]));
        // The server does not know this tutorial.
        TutorialManager.Instance.ActiveTutorial!.Finished = true;
    }

    /// <summary>
    /// Searches labels in the world as well as those on a canvas. The text has to match completely.
    /// </summary>
    private bool Says(string text) =>
        Run.Host.Scenes.FindAll<WorldLabel>().Exists(label => label.Text == text)
        || Run.Host.Scenes.FindAll<Label>().Exists(label => label.Text == text);

    /// <summary>
    /// Passes the bundle, scene and dish that a step would carry. The second of waiting lets the
    /// scene change begin, so that a caller who awaits the venue does not see the state before it.
    /// </summary>
    private void ShowNewDish(string supply)
    {
        var path = ScenePaths.kNewItemModal;
        PushSceneTutorialStepSystem.HandlePushScene(new()
        {
            ["bundle"] = path.bundle!, ["scene"] = path.name!, ["supplyId"] = supply,
        });
        Run.Wait(1);
    }
}
