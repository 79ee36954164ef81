/*
 * Opens the daily gifts for a player at 1-2-6 and checks the boxes, the way out while a gift is in
 * flight, and the van on delivery day. The tests go through the stop DailyLoginRewards.Mixed and
 * find the boxes that can be picked by their WaitForTap state or by name. The manager's state is
 * read or changed directly where the screen alone would not show it.
 */
using Marrowick.Driver;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class DeliveryTests : PlayTest
{
    /// <summary>The server has fixed the gift, whichever box the player taps.</summary>
    [Fact]
    public void The_box_that_the_player_taps_is_the_one_that_opens()
    {
        Options = Options with { Player = "1-2-6" };
        Stop.Find("DailyLoginRewards.Mixed")!.Open(Run);
        var boxes = Run.Host.Scenes.FindAll<DeliveryRewardSlot>()
            .Where(static slot => slot.CurrentState == DeliveryRewardSlot.State.WaitForTap)
            .ToArray();
        var next = WeeklyDeliveryManager.Instance.GetNextShuffledRewardIndex();
        // Takes a box whose own reward is not the next one due, since with a matching box the test
        // would pass without any exchange.
        var tapped = boxes.First(slot => slot.DeliveryReward.m_RewardIndex != next).m_Box!;
        var look = tapped.Sprite;

        Run.Tap(tapped.SceneObject);
        Run.Wait(1.5);

        // The opened box is the one scaled largest after 1.5 seconds. Its picture is compared, as
        // its reward may belong to another slot.
        Assert.Equal(look, boxes.MaxBy(static slot => slot.Transform.LocalScale.X)!.m_Box!.Sprite);
    }

    [Fact]
    public void The_player_can_leave_while_a_picked_gift_flies_to_the_van()
    {
        Options = Options with { Player = "1-2-6" };
        Stop.Find("DailyLoginRewards.Mixed")!.Open(Run);
        Run.Tap(Run.Host.Scenes.FindAll<DeliveryRewardSlot>()
            .First(static slot => slot.CurrentState == DeliveryRewardSlot.State.WaitForTap).m_Box!.SceneObject);
        Run.Wait(1);
        // Cleared while the gift is still flying, so that the last assertion notices if its
        // landing or the closed window sets it again.
        WeeklyDeliveryManager.Instance.IsReadyToShowDeliveryUI = false;

        Run.Tap("DailyLoginRewards/icon-close");
        Run.AwaitScene("Map");

        Assert.False(WeeklyDeliveryManager.Instance.IsReadyToShowDeliveryUI);
    }

    [Fact]
    public void Gifts_in_the_van_have_no_tick_before_they_are_unpacked()
    {
        Options = Options with { Player = "1-2-6" };
        Stop.Find("DailyLoginRewards.Mixed")!.Open(Run);
        Run.Tap("Box/Gift 1");
        Run.Wait(6);
        Run.Tap("DailyLoginRewards/icon-close");
        Run.AwaitScene("Map");
        // Six days pass before the restart, which brings the game to the day when the van is
        // unpacked.
        Run.Skip(6 * 24 * 3600);
        Run.Restart();
        Run.StartInTown();
        Run.Until(WeeklyDeliveryManager.Instance.HasCurrentDeliveryState);
        WeeklyDeliveryUI.Show();
        Run.Await("Proof/Collect these");
        Run.Wait(2);
        Picture("delivery-day");
        Assert.False(Run.Sees("Proof/tick"));
    }
}
