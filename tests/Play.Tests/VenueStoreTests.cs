/*
 * Visits a venue's store by both ways in, the end of a shift and the button in the level's window,
 * and compares what the screen says with the balance, the supply level and the orders of the next
 * shift. GoToStore and LeaveOutro both return with the store on top and settled, which the taps
 * after them rely on.
 */
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>The store of a venue, from the end of a shift to what it changes in the next one.</summary>
public sealed class VenueStoreTests : PlayTest
{
    private const string Store = "VenueStore";
    private const string Coffee = "supply_101_store_button";
    private const int CoffeeId = 101;

    private static int Coins => Player.GetCurrencyBalance(1);

    private string Count => Run.Text("Milestones/Label");

    [Fact]
    public void A_shift_ends_in_town_at_first_and_later_in_the_store_which_recommends_coffee()
    {
        Run.StartInTown();
        EndShift(level: 2);
        Run.GoThroughOutro();
        Run.AwaitScene("Map");

        EndShift(level: 3);
        LeaveOutro();
        Assert.True(Run.Sees(Coffee));
        Picture("store-after-shift");

        Run.Tap("close/Face");
        Run.AwaitScene("Map");
        // Closing the store has to leave the venue too, or the map would still count it as
        // selected.
        Assert.Null(LevelSelectionController.Instance.SelectedVenue);
    }

    [Fact]
    public void An_upgrade_costs_what_its_card_says_and_pays_off_in_the_next_shift()
    {
        GoToStore("1-1-4");
        var before = Coins;
        Run.Tap(Coffee);
        // The price is what follows the last '>' of the button's text: "<b>500" gives 500, and a
        // text without markup is parsed whole.
        var price = int.Parse(Run.Text("Buy").Split('>')[^1]);
        Run.Tap("Buy");
        Run.Until(() => Player.GetSupplyLevel(CoffeeId) == 2);
        Run.Wait(0.5);
        Picture("store-bought");

        Assert.Equal(before - price, Coins);
        Assert.StartsWith("1/", CountText());

        // The way back to the level's window takes two presses, with half a second for the first
        // to take effect.
        Run.Press(Key.Escape);
        Run.Wait(0.5);
        Run.Press(Key.Escape);
        Run.AwaitScene("LevelIntro");
        Run.Tap("LevelIntro/Play");
        Run.AwaitScene("Venue_1");
        var orders = LevelConfigController.Instance.CurrentStartResponse!.GetPartiesFromResponse()
            .SelectMany(static party => party.PartyData.orders)
            .Where(static order => order.supplies.Contains(CoffeeId));
        // The two arrays run in parallel: with supplies [7, 101] and values [5, 8], coffee is at
        // index 1 and is worth 8.
        Assert.All(orders, static order => Assert.Equal(8, order.values[Array.IndexOf(order.supplies, CoffeeId)]));
    }

    private void GoToStore(string player)
    {
        Options = Options with { Player = player };
        Run.StartInTown();
        Run.Tap("PlayButton/Play");
        Run.AwaitScene("LevelIntro");
        Run.Tap("To the store");
        Run.AwaitScene(Store);
        Run.Settle();
    }

    /// <summary>
    /// Throws if no text on the screen has "/14" in it, so a missing counter fails the test here.
    /// </summary>
    private string CountText() => Run.Texts().First(static text => text.Contains("/14"));

    private void EndShift(int level)
    {
        Run.EnterLevel(level);
        Run.EndShift(stars: 1);
    }

    private void LeaveOutro()
    {
        while (Run.TopScene != Store)
        {
            // The outro may need several taps, so the middle of the screen is tapped until the
            // store is on top.
            Run.Tap(Run.Host.Display.SafeArea.Size / 2);
            Run.Wait(0.3);
        }
        Run.Settle();
    }
}
