/*
 * Checks that banners fill the free slots below the notification parent and leave them when their
 * time is over or EndAll is called. Say adds messages and takes one step, and Shown reads the
 * labels back in the order of the slots.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class InGameNotificationTests : LevelTest
{
    [Fact]
    public void Banners_take_a_slot_each_are_not_repeated_and_make_room_when_they_are_over()
    {
        Template("Banner", banner => banner.AddComponent<WorldLabel>());
        var parent = Place("Banners");
        parent.isInGameNotificationParent = true;
        var slots = Enumerable.Range(0, 3).Select(i => Place($"Slot {i}", parent).view.gameObject!).ToArray();
        Run(new DeltaTimeSystem(Contexts), new InGameNotificationSystem(Contexts), new DelayedDestroySystem(Contexts));

        // The second one is a repetition and is dropped, and four finds all three slots taken.
        Say("one", "one", "two", "three", "four");
        Assert.Equal(["one", "two", "three"], Shown());

        // One second is enough for the first three to go.
        Wait(1);
        Say("four");
        Assert.Equal(["four"], Shown());

        // As while the player selects a guest, when time stands still.
        InGameNotificationUtils.EndAll();
        Step();
        Assert.Empty(Shown());

        IEnumerable<string> Shown() =>
            slots.SelectMany(slot => slot.FindAllBelow<WorldLabel>()).Select(label => label.Text);
    }

    private void Say(params string[] messages)
    {
        // All messages are added before the step, so repetitions meet within the same frame.
        foreach (var message in messages)
            InGameNotificationUtils.Add(message, "Banner");
        Step();
    }
}
