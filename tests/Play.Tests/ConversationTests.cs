/*
 * Drives the town's statue conversation in the running game and checks how its two speaker slots
 * are drawn. Both tests open it with the same town command and end when the Map scene is back; one
 * walks through the lines and compares the slots after a change of speaker, the other leaves
 * through Skip. The slots are looked up in the scene at each access, so the helpers work only
 * while the conversation's background exists.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>People who talk to each other in front of the town.</summary>
public sealed class ConversationTests : PlayTest
{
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

        // Two taps came before, so counting from 3 to 5 adds three more, and the fifth tap must
        // close the conversation.
        for (var line = 3; line < 6; line++)
            Run.Tap("Next");
        Run.AwaitScene("Map");
        Assert.True(ConversationModal.CurrentInstance == null);
    }

    [Fact]
    public void It_can_be_skipped()
    {
        Run.StartInTown();
        Run.Do("talk statue");
        Run.Tap("Skip");
        Run.AwaitScene("Map");
    }

    private void AssertTalks(string name, int place, int other)
    {
        Assert.Contains(name, Run.Texts());
        Assert.Equal(Colour.White, FigureIn(place).Colour);
        Assert.Equal(ConversationSpeakerSlot.kSpeakerNotHighlighted_Color, FigureIn(other).Colour);
        Assert.True(Slots[place].Transform.LocalScale.X > Slots[other].Transform.LocalScale.X);
        Assert.True(FigureIn(place).SortingOrder > FigureIn(other).SortingOrder);
    }

    private static SkeletonAnimation FigureIn(int place) => Slots[place].Speaker!.GetComponent<SkeletonAnimation>()!;
}
