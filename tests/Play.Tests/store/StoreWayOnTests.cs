/*
 * Ends a shift with three stars, goes on to the venue's store and checks where its ways out lead.
 * GoToStore does the common part, and Options given by a test must be set before it, because it
 * starts the game.
 */
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests the store of a venue that opens between two levels.</summary>
public sealed class StoreWayOnTests : PlayTest
{
    [Theory]
    [InlineData("en", "Next level", "close/Next level", "LevelIntro")]
    [InlineData("de", "Nächstes Level", "close/icon-close", "Map")]
    public void One_button_leads_to_the_next_level_and_the_cross_to_the_town(
        string language, string way, string button, string expected)
    {
        Options = Options with { Language = language };
        GoToStore();
        Picture($"store-way-on-{language}");
        Assert.Contains(way, Run.Texts());

        Run.Tap(button);
        Run.AwaitScene(expected);
        Run.Wait(2);
        Assert.Equal(expected, Run.TopScene);
    }

    /// <summary>
    /// The tap goes to the button's place on the screen, so an open upgrade that swallowed the
    /// click would fail the test.
    /// </summary>
    [Fact]
    public void A_click_on_the_way_on_counts_while_an_upgrade_is_open()
    {
        GoToStore();
        Run.Tap("VenueStoreRegularCell-supply_101_store_button");
        Run.Await("Upgrade");
        Run.Wait(1.5);

        Run.Tap(Run.PlaceOf(Run.Find("close/Next level")!));
        Run.AwaitScene("LevelIntro");
    }

    private void GoToStore()
    {
        Options = Options with { Player = "1-2-2", HasStory = true };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(1, 2, 2));
        Run.EndShift(stars: 3);
        // The number of screens in between may vary, so it taps on until the store appears, at
        // most 30 times.
        for (var taps = 0; taps < 30 && Run.TopScene != "VenueStore"; taps++)
        {
            if (!Run.TryTap("Way on/Continue"))
                Run.Tap(Run.Host.Display.SafeArea.Size / 2);
            Run.Wait(0.3);
        }
        Run.AwaitScene("VenueStore");
        Run.Wait(1);
    }
}
