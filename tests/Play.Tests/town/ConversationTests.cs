/*
 * Plays conversations over the town and checks who is highlighted, how taps move through the lines
 * and what is on top afterwards. A conversation starts through a driver command, or through Show,
 * which pushes the scene and loads a given conversation into it. Progress is read from
 * DialogPieceIndex, which is 0 at the first line, and figures from the slots of the background.
 * ClickThroughConversation taps one place until the story is over and returns it, so that tests
 * can click there once more.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests conversations in front of the town.</summary>
public sealed class ConversationTests : PlayTest
{
    /// <summary>
    /// Looked up anew on each use, because the background belongs to the conversation scene. It
    /// throws when no such background is loaded.
    /// </summary>
    private static ConversationSpeakerSlot[] Slots =>
        Runtime.Scenes.FindObject("StandardConversationBG")!.GetComponent<ConversationBG>()!.SpeakerSlots;

    [Fact]
    public void Who_talks_is_bright_and_large_and_the_other_one_grey()
    {
        Run.StartInTown();
        Run.Do("talk statue");
        AssertTalks("Mabel", place: 0, other: 1);
        Run.Tap("Next");
        Run.Tap("Next");
        Run.Wait(0.5);
        AssertTalks("Nell", place: 1, other: 0);

        // Two taps came before and this loop adds two more, for 3 and 4, so the fourth tap is the
        // one that ends the talk and leads back to town.
        for (var line = 3; line < 5; line++)
            Run.Tap("Next");
        Run.AwaitScene("Map");
        Assert.True(ConversationModal.CurrentInstance == null);
    }

    /// <summary>
    /// Both points lie away from the button, and one tap on either must move the index from 0 to 1.
    /// </summary>
    [Theory]
    [InlineData(800, 600)]
    [InlineData(500, 150)]
    public void A_tap_on_the_scene_or_the_words_shows_the_next_line(float x, float y)
    {
        Run.StartInTown();
        Run.Do("talk statue");
        Run.Tap(new Vector2(x, y));
        Run.Wait(0.5);
        Assert.Equal(1, ConversationModal.CurrentInstance!.DialogPieceIndex);
    }

    [Fact]
    public void Its_button_works_as_soon_as_the_words_are_there()
    {
        Run.StartInTown();
        Show(static modal => modal.LoadConversationWithId(
            StaticConfigController.Instance.GetConversationByName("statue")!.id));
        Run.Await("Holder/Next");
        // Checks a short time limit: a tap 0.35 seconds after the button is there must count, and
        // its effect must show 0.1 seconds later.
        Run.Wait(0.35);
        Run.Tap(Run.Find("Holder/Next")!);
        Run.Wait(0.1);
        Assert.Equal(1, ConversationModal.CurrentInstance!.DialogPieceIndex);
    }

    [Fact]
    public void It_can_be_skipped()
    {
        Run.StartInTown();
        Run.Do("talk statue");
        Run.Tap("Skip");
        Run.AwaitScene("Map");
    }

    /// <summary>The button to play is where the conversation had its own.</summary>
    [Theory]
    [InlineData(0, "Map")]
    [InlineData(60, "LevelIntro")]
    public void A_surplus_click_after_the_last_line_opens_nothing(float pixelsBeside, string expected)
    {
        Run.StartInTown();
        var place = ClickThroughConversation();
        // An offset of 0 stays where the button was, while 60 moves 60 across and 30 down in y, to
        // a point where the button to play does react.
        var next = place + new Vector2(pixelsBeside, -pixelsBeside / 2);
        Run.Point(next);
        Run.Wait(0.4);
        // A button that can be seen can be clicked.
        Assert.Equal(expected != "Map", Run.Sees("PlayButton/Play"));
        Run.Tap(next);
        Run.Wait(3);
        Assert.Equal(expected, Run.TopScene);
    }

    [Theory]
    [InlineData(0, "Map")]
    [InlineData(60, "LevelIntro")]
    public void A_click_that_goes_on_after_a_talk_only_collects_the_reward(float pixelsBeside, string expected)
    {
        Run.StartInTown();
        var place = ClickThroughConversation();
        SceneUtils.DisplayRewardsModal([new(AwardableItemType.Currency, 1, 30)], reason: "Open the market");
        Run.AwaitScene("RewardsModal");
        Run.Wait(3);

        // The same two points as in the test above, now with the reward on top: a click on the old
        // place has to end in the town, one beside it at the level.
        Run.Tap(place + new Vector2(pixelsBeside, -pixelsBeside / 2));

        Run.Wait(3);
        Assert.Equal(expected, Run.TopScene);
    }

    /// <summary>It was asked while people were still on their way.</summary>
    [Fact]
    public void A_talk_waits_for_the_answer_to_a_question_that_has_come_before()
    {
        Run.StartInTown();
        Run.Do("play q202_intro");
        Run.Wait(0.5);
        AndroidBackButtonManager.AskToQuit();
        Run.AwaitScene("GenericConfirmation");
        // Long enough for the people to arrive, so a talk that did not wait would by now have
        // covered the question.
        Run.Wait(15);
        Assert.Equal("GenericConfirmation", Run.TopScene);

        Run.Press(Key.Escape);
        Run.AwaitScene("ConversationModal");
        Run.Tap("Skip");
        Run.AwaitScene("Map");
        // The town being on top is not enough: the cutscene must also report its end, or it would
        // still count as running after the skipped talk.
        Run.Until(() => !MapSceneManager.Instance.IsCutsceneInProgress);
    }

    [Fact]
    public void A_new_task_comes_on_a_card_and_nobody_takes_the_place_of_another()
    {
        // Both speakers ask for the same slot, 1, to force the conflict.
        const string speaker = """{"characterId": 0, "speakerSlotIndex": 1, "assets": []}""";
        // With two dollar signs only double braces insert a value, so the single braces of the
        // JSON can stay as they are.
        var row = $$"""
            {
              "id": 1, "assets": [], "speakers": [{{speaker}}, {{speaker}}],
              "pieces": [{
                "locIdText": "talk:statue:1", "speakerIndex": 1, "animations": [], "oneShotSfxPath": "0",
                "loopingSfxPath": "0", "toasterNewQuestId": 101
              }]
            }
            """;
        var conversation = Conversation.Parse(new DictParser(Json.ParseObject(row), typeof(Conversation)));
        Show(modal => modal.LoadConversation(conversation));

        Run.Until(() => Run.Texts().Contains("New quest"));
        // One speaker has to move aside: slots 0 and 1 are taken and slot 2 stays empty, instead
        // of both sharing slot 1.
        Assert.Equal([true, true, false], Slots.Select(static slot => slot.Speaker != null));
        Run.Tap("Next");
        Run.AwaitScene("Map");
    }

    [Fact]
    public void One_that_nobody_has_written_is_over_at_once()
    {
        Show(static modal => modal.LoadConversationWithId(999_999));
        Run.AwaitScene("Map");
        // The missing conversation must leave exactly one error, and that error has to name the
        // id.
        Assert.Single(TakeErrors(), static line => line.Contains("999999", StringComparison.Ordinal));
    }

    /// <summary>
    /// Starts the town, pushes the conversation scene and hands its modal to the caller's load
    /// action once the scene is there.
    /// </summary>
    private void Show(Action<ConversationModal> load)
    {
        Run.StartInTown();
        var path = ScenePaths.kConversationModal;
        SceneManager.Instance.PushScene(path, _ =>
        {
            var modal = ConversationModal.CurrentInstance!;
            // Set before loading, because a conversation that cannot be found ends at once and
            // would otherwise leave the scene open. The end can then come while the scene is still
            // changing, hence the permission to pop during a transition.
            modal.OnConversationEnded =
                () => SceneManager.Instance.PopScene(path, allowWhenTransitioning: true);
            load(modal);
        });
        Run.Step();
    }

    /// <summary>
    /// Takes slot indexes and needs a speaker in both slots. The one who talks must be white,
    /// larger and drawn in front of the other.
    /// </summary>
    private void AssertTalks(string name, int place, int other)
    {
        Assert.Contains(name, Run.Texts());
        Assert.Equal(Colour.White, FigureIn(place).Colour);
        Assert.Equal(ConversationSpeakerSlot.kSpeakerNotHighlighted_Color, FigureIn(other).Colour);
        Assert.True(Slots[place].Transform.LocalScale.X > Slots[other].Transform.LocalScale.X);
        Assert.True(FigureIn(place).SortingOrder > FigureIn(other).SortingOrder);
    }

    private static SkeletonAnimation FigureIn(int place) => Slots[place].Speaker!.GetComponent<SkeletonAnimation>()!;

    /// <summary>Returns where the button was.</summary>
    private Vector2 ClickThroughConversation()
    {
        Run.Do("play q202_intro");
        Run.AwaitScene("ConversationModal");
        Run.Await("Next");
        Run.Wait(1);
        // Kept before the clicking starts, since the button is gone once the conversation has
        // ended.
        var place = Run.PlaceOf(Run.Find("Next")!);
        // The condition itself does the tapping: each time it is evaluated it taps once, until no
        // story is in progress.
        Run.Until(() =>
        {
            // Without this check a tap could reach the town after the modal has closed, and that
            // surplus click is what the calling tests want to make themselves.
            if (ConversationModal.CurrentInstance != null)
                Run.Tap(place);
            return !SceneManager.Instance.StoryInProgress;
        });
        return place;
    }
}
