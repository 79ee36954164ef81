/*
 * Compares the counters at the top of the screen with what the player has, after a shift, as time
 * passes, while rewards fly and when the window changes its size. Each test starts in town and
 * reads the chips as text. Run.Skip moves the clock ahead without playing through the time, which
 * Run.Wait does.
 */
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class CounterTests : PlayTest
{
    /// <summary>
    /// The order is fixed, and tests rely on it: index 0 is energy, 1 coins, 2 gems and 3 stars.
    /// </summary>
    private string[] Counters =>
        [.. new[] { "energy", "coins", "gems", "stars" }.Select(name => Run.Text($"{name}/Chip"))];

    [Fact]
    public void The_counters_show_what_the_server_has_granted_and_taken()
    {
        Run.StartInTown();
        Assert.Equal(["30/30", "100", "30", "0"], Counters);
        Assert.False(Run.Sees("energy/Timer"));

        Assert.True(Run.StartLevel(1) && Run.FinishLevel());
        var afterShift = Counters;

        // The energy from a first star may exceed the limit of regeneration.
        Assert.Equal(("32", "3"), (afterShift[0], afterShift[3]));
        // Only a range, because the income of a shift varies. He started with 100 coins.
        Assert.InRange(int.Parse(afterShift[1]), 175, 300);
        Run.Restart();
        Run.StartInTown();
        Assert.Equal(afterShift, Counters);
    }

    [Fact]
    public void Energy_grows_by_the_clock_of_the_server_up_to_its_cap()
    {
        Run.StartInTown();
        Run.SpendEnergy(levels: 1);
        Run.Wait(0.5);
        Assert.Equal(("25/30", "+1 in 1:00"), (Counters[0], Run.Text("energy/Timer")));

        Run.Skip(30);
        Assert.Equal(("25/30", "+1 in 0:30"), (Counters[0], Run.Text("energy/Timer")));
        // 115 seconds have now passed at one energy a minute: one has been added, and 5 seconds of
        // the second minute are left.
        Run.Skip(85);
        Assert.Equal(("26/30", "+1 in 0:05"), (Counters[0], Run.Text("energy/Timer")));
        Run.Wait(5);
        Assert.Equal("27/30", Counters[0]);
        // An hour would bring 60, but the three that are missing are all that count.
        Run.Skip(3600);
        Assert.Equal("30/30", Counters[0]);
        Assert.False(Run.Sees("energy/Timer"));
    }

    [Fact]
    public void Rewards_count_when_they_have_flown_to_their_counters()
    {
        Run.StartInTown();
        ItemQuantity[] rewards =
        [
            new(AwardableItemType.Currency, 2, 3), new(AwardableItemType.Currency, 1, 100),
            new(AwardableItemType.Currency, 1, 50),
        ];
        var isDone = false;
        // The balance grows here, yet the counters must keep the old 100 and 30 until the rewards
        // arrive. The two amounts of coins are shown as one reward of 150.
        PlayerDataUtils.CollectRewardItems(rewards);
        SceneUtils.DisplayRewardsModal(rewards, _ => isDone = true);
        Run.AwaitScene("RewardsModal");
        Picture("rewards");
        Assert.Equal(["100", "30", "150", "Coins", "3", "Pearls"], Run.Texts());

        Run.Tap("Collect");
        Run.Until(() => Run.Text("RewardsModal/coins") == "250", seconds: 0.8);

        Run.Until(() => isDone);
        Assert.Equal(["30/30", "250", "33", "0"], Counters);
    }

    [Fact]
    public void The_bar_follows_the_size_of_the_window()
    {
        Options = Options with { HasWindow = false };
        Run.StartInTown();
        foreach (var (width, height) in new[] { (1024, 768), (2520, 1080), (1280, 720) })
        {
            Run.Resize(width, height);
            Run.Step(2);
            var (first, last) = (Run.PlaceOf(Run.Await("energy")), Run.PlaceOf(Run.Await("stars")));
            // The middle between the first and the last counter must stay near the centre of the
            // screen, from a 4:3 shape to a very wide one.
            Assert.InRange((first.X + last.X) / 2 / width, 0.49f, 0.52f);
            Assert.InRange(Run.PlaceOf(Run.Await("icon-gear")).X / width, 0.95f, 0.99f);
        }
    }
}
