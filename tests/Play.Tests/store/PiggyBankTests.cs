/*
 * Taps Break three times, 0.85 seconds apart, and checks that the scene stays with its rewards in
 * sight until a fourth tap leads to the town.
 */
using Marrowick.Driver;

namespace Marrowick.Play.Tests;

public sealed class PiggyBankTests : PlayTest
{
    [Fact]
    public void Who_keeps_knocking_on_a_piggy_bank_still_sees_what_was_in_it()
    {
        const string bank = "PigOpenModal";
        Stop.Find(bank)!.Open(Run);
        for (var knock = 0; knock < 3; knock++)
        {
            Run.Tap("Break");
            Run.Wait(0.85);
        }
        Assert.Equal(bank, Run.TopScene);
        Assert.True(Run.Sees("Rewards"));
        Run.Wait(1);
        Run.Tap("Break");
        Run.AwaitScene("Map");
    }
}
