/*
 * Checks the window that sells energy: its price, the free first refill, its end when energy grows
 * back, and its behaviour under hasty input or without a server. OpenWithEnergyOf brings a test to
 * that window with a known amount of energy and with the free refill already used. Tests then tap
 * "Refill" and compare both counters back on the map. Energy is full at 30, a level costs 5, a
 * refill 10 pearls.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class EnergyTests : PlayTest
{
    private const string Window = "OutOfEnergyModal";

    private (string Energy, string Gems) Counters => (Run.Text("energy/Chip"), Run.Text("gems/Chip"));

    [Theory]
    [InlineData("en")]
    [InlineData("de")]
    [InlineData("fr")]
    [InlineData("it")]
    [InlineData("es")]
    public void Ten_pearls_fill_the_energy_until_there_are_none_left(string language)
    {
        Options = Options with { Language = language, Size = (1280, 720) };
        Run.StartInTown();
        // He starts with 30 pearls and each refill takes 10, so these are the balances after each
        // round.
        foreach (var gems in new[] { "20", "10", "0" })
        {
            OpenWithEnergyOf(levels: 1);
            Picture($"energy-{language}");
            Assert.EndsWith("<sprite name=\"gems\">10", Run.Text("Refill"));
            Run.Tap("Refill");
            Run.AwaitScene("RewardsModal");
            // The refill brings just what is missing, 30 - 5 = 25. The counter stays at 5/30 until
            // the reward has flown to it.
            Assert.Equal(("25", "5/30"), (Run.Text("Reward"), Run.Text("energy/Chip")));
            Run.Until(() => Run.Text("energy/Chip") == "30/30");
            Assert.Equal("RewardsModal", Run.TopScene);
            Run.AwaitScene("Map");
            Assert.Equal(("30/30", gems), Counters);
        }

        OpenWithEnergyOf(levels: 0);
        Run.Tap("Refill");
        Run.AwaitScene("GenericMessage");
        Picture($"energy-short-{language}");
        Assert.Contains(StringManager.Instance.GetString("NoCurrencyOffers:Body"), Run.Texts());
        Run.Tap("OK");
        Run.Tap("Later");
        Run.AwaitScene("Map");

        Run.Restart();
        Run.StartInTown();
        Assert.Equal(("0/30", "0"), Counters);
    }

    [Fact]
    public void The_offer_ends_when_the_energy_has_grown_back()
    {
        Run.StartInTown();
        OpenWithEnergyOf(levels: 5);
        Assert.Equal("25/30", Run.Text("Supply"));

        // The five missing energy need five minutes; ten are more than enough.
        Run.Skip(600);

        Assert.Equal("Full of energy!", Run.Text("Title"));
        Assert.False(Run.Sees("Refill"));
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Assert.Equal(("30/30", "30"), Counters);
    }

    [Fact]
    public void A_first_win_gives_more_back_than_fits_and_the_first_refill_costs_nothing()
    {
        Run.StartInTown();
        Run.EnterLevel(1);
        Run.EndShift(stars: 1);
        Run.GoThroughOutro();
        Run.AwaitScene("Map");
        Run.Until(
            () => int.TryParse(Run.Text("energy/Chip"), out var energy) && energy > 30, what: "energy above the cap");
        var won = Run.Text("energy/Chip");
        Run.Restart();
        Run.StartInTown();
        var (energy, gems) = Counters;
        Assert.Equal(won, energy);

        // Brings the energy below the cap, so that there is something to refill. The pearls must
        // stay the same, as this first refill is free.
        Run.SpendEnergy(levels: 1);
        Run.Tap("energy/Plus");
        Run.AwaitScene(Window);
        Run.Tap("Refill");
        Run.AwaitScene("RewardsModal");
        Run.AwaitScene("Map");
        Assert.Equal(("30/30", gems), Counters);
    }

    [Fact]
    public void Hasty_hands_buy_once_and_cannot_close_the_window_under_the_call()
    {
        Run.StartInTown();
        OpenWithEnergyOf(levels: 0);
        var button = Run.Await("Refill");

        Run.Tap(button);
        // Comes while the purchase is under way and must not close the window. The second tap on
        // the button must not buy again: 30 - 10 leaves 20 pearls.
        Run.Press(Key.Escape);
        Run.Tap(button);

        Run.AwaitScene("RewardsModal");
        Run.AwaitScene("Map");
        Assert.Equal(20, Player.GetCurrencyBalance(2));
    }

    [Theory]
    [InlineData("Try again", "30/30", "20")]
    [InlineData("Others/Later", "0/30", "30")]
    public void Without_the_server_nothing_is_taken_and_the_window_goes_on(string answer, string energy, string gems)
    {
        Run.StartInTown();
        OpenWithEnergyOf(levels: 0);
        // Stopped only after the window is open, so that it is the purchase that fails.
        Run.StopServer();
        Run.Tap("Refill");
        Run.Await("Wheel");
        Run.Await("Try again");
        Run.StartServer();

        Run.Tap(answer);

        Run.Wait(1);
        // A successful second try closes the window by itself. After "Later" it stays open and
        // must be closed by hand.
        if (answer != "Try again")
            Run.Tap($"{Window}/icon-close");
        Run.AwaitScene("Map");
        Assert.Equal((energy, gems), Counters);
    }

    [Fact]
    public void The_back_key_does_not_reach_the_town_under_the_flying_reward()
    {
        Run.StartInTown();
        OpenWithEnergyOf(levels: 0);
        Run.Tap("Refill");
        Run.AwaitScene("RewardsModal");
        Run.Press(Key.Escape);
        Run.Wait(0.3);
        // The reward is still flying over the town, so this second press must do nothing to the
        // town itself.
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
    }

    /// <summary>
    /// Expects full energy on entry, so "levels" is the number of levels that can still be played:
    /// 1 spends five levels and leaves 5, 0 leaves nothing.
    /// </summary>
    private void OpenWithEnergyOf(int levels)
    {
        // Uses up the free refill first, since otherwise the refill under test would cost no
        // pearls.
        if (SessionManager.Instance.SessionData!.nextEnergyRefillIsFree)
            Run.TakeFreeRefill();
        Run.SpendEnergy(6 - levels);
        Run.Tap("energy/Plus");
        Run.AwaitScene(Window);
    }
}
