/*
 * Opens the catalogue of looks, either through the dock with OpenLooks or directly on a category
 * with MapCatalogModal.Show, and follows where a tap on a look leads: to the selection in town, to
 * a message or to another scene. What is placed in town is read from MapSceneManager by group,
 * where "coral" is the state before a choice and "teal" the look that is tried. Player and time
 * are set in Options before the town starts.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests the catalogue of all looks in town.</summary>
public sealed class CatalogTests : PlayTest
{
    private const string Catalog = "MapCatalogModal";

    [Fact]
    public void It_leads_to_a_look_and_comes_back_after_that()
    {
        OpenLooks();

        Run.Tap("Look diner_terrace teal");
        Run.AwaitScene("MapGroupSelect");
        // The look is already shown in town during the selection, so the check for "coral" after
        // cancelling proves that it was taken back.
        Run.Until(() => MapSceneManager.Instance.GetGroupState("diner_terrace") == "teal");
        Run.Tap("Cancel");
        Run.AwaitScene(Catalog);

        Assert.Equal("coral", MapSceneManager.Instance.GetGroupState("diner_terrace"));
        // The button "Category 2" opens the category with id 3, so the number in the name is not
        // the id.
        Assert.Equal(3, MapCatalogModal.CurrentInstance!.GetDisplayedMapCategory()?.id);
        // The first Escape only goes back to the page of categories, where none is displayed, and
        // the second one leaves the catalogue.
        Run.Press(Key.Escape);
        Run.Wait(0.5);
        Assert.Null(MapCatalogModal.CurrentInstance!.GetDisplayedMapCategory());
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
    }

    [Fact]
    public void It_does_not_cover_what_was_just_bought()
    {
        OpenLooks();
        Run.Tap("Look diner_terrace teal");
        Run.AwaitScene("MapGroupSelect");
        Run.Tap("Confirm");
        Run.AwaitScene("Map");
        // Gives the catalogue time to come back wrongly, as it does after a cancelled selection,
        // before the top scene is checked.
        Run.Wait(2);

        Assert.Equal("Map", Run.TopScene);
        Assert.Equal("teal", MapSceneManager.Instance.GetGroupState("diner_terrace"));
    }

    [Fact]
    public void Its_cross_leads_to_the_town_and_its_arrow_to_the_first_page()
    {
        OpenLooks();
        Run.Tap("Categories/icon-back");
        Run.Wait(0.5);
        Assert.Null(MapCatalogModal.CurrentInstance!.GetDisplayedMapCategory());
        Run.Tap("Category 2");
        Run.Wait(0.5);
        Run.Tap($"{Catalog}/icon-close");
        Run.AwaitScene("Map");
    }

    [Fact]
    public void It_comes_back_also_when_the_player_turns_round_on_the_way_to_a_look()
    {
        OpenLooks();
        Run.Tap("Look diner_terrace teal");
        // Escape follows as soon as the selection is on top, without waiting for the look to
        // appear in town as the test of cancelling does.
        Run.Until(() => Run.TopScene == "MapGroupSelect");
        Run.Press(Key.Escape);
        Run.AwaitScene(Catalog);
        Assert.Equal("coral", MapSceneManager.Instance.GetGroupState("diner_terrace"));
    }

    [Fact]
    public void Its_tabs_say_their_names_under_the_mouse()
    {
        OpenLooks();
        Run.Point("Tab 2");
        Run.Wait(1);
        Assert.Equal(StringManager.Instance.GetString("mapcategory:4:name"), HoverHints.Instance.Shown?.Text);
    }

    [Fact]
    public void A_locked_look_names_what_it_waits_for()
    {
        Options = Options with { Player = "1-3-5" };
        Run.StartInTown();
        var harbour = StaticConfigController.Instance.Config!.mapCategories[6];
        MapCatalogModal.Show(harbour, null);
        Run.AwaitScene(Catalog);

        Run.Tap("Look jetties plain");
        Run.AwaitScene("GenericMessage");

        // The comparison is ordinal, so the message must contain "level 4" in exactly this case.
        Assert.Contains(Run.Texts(), text => text.Contains("level 4", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("first")]
    [InlineData("1-3-5")]
    public void Every_look_that_it_offers_can_be_bought(string player)
    {
        Options = Options with { Player = player };
        Run.StartInTown();
        // Collected into a list before anything is bought, because each purchase changes what the
        // filter would let through.
        var looks = StaticConfigController.Instance.Config!.mapItemGroups.Values
            .SelectMany(static group => group.mapItems.Values)
            .Where(static look => !look.IsOwned(true) && look.IsUnlocked() && look.mapItemGroup!.CanSelectionBePlayerTriggered())
            .ToList();
        var bought = 0;
        foreach (var look in looks)
        {
            var place = look.mapItemGroup!.id;
            // Asked again for each look, since earlier purchases use up money and may leave a
            // group under construction. Such looks are skipped and do not count as failures.
            if (MapManager.GetGroupBuildTimeLeftInMS(place) > 0
                || !PlayerDataUtils.CanAffordCost(MapManager.GetCurrentCostOfMapItem(place, look.id)))
                continue;
            // Stays null until the callback answers. An error on screen also ends the wait, and
            // the assertion then fails on null as it does on false.
            bool? isBought = null;
            MapManager.Instance.SetGroupState(
                place, look.id, GroupTransition.TransitionSpeed.Instant, success => isBought = success);
            Run.Until(() => isBought is not null || HttpUtils.IsErrorDisplayed, what: $"look {look.id}");
            Assert.True(isBought, $"look {look.id}");
            bought++;
        }
        // At least three purchases are required, so the test cannot pass by skipping nearly
        // everything.
        Assert.InRange(bought, 3, looks.Count);
    }

    [Theory]
    [InlineData("statue golden_fish", "Fish Van")]
    [InlineData("potted_palm green", "Supper Club")]
    public void A_prize_names_where_it_is_won(string look, string place)
    {
        const int prizes = 7;
        Options = Options with { Player = "all" };
        Run.StartInTown();
        // Opens the category directly, without the way through the dock and the first page.
        MapCatalogModal.Show(StaticConfigController.Instance.Config!.mapCategories[prizes], null);
        Run.AwaitScene(Catalog);

        Run.Tap($"Look {look}");
        Run.AwaitScene("GenericMessage");

        Assert.Contains(Run.Texts(), text => text.Contains(place, StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("potted_palm green", 7, DayOfWeek.Saturday, "VVEIntroOutroModal")]
    [InlineData("lantern_arch lit", 7, DayOfWeek.Saturday, "SecretMenuModal")]
    [InlineData("regatta_cup gold", 9, DayOfWeek.Tuesday, "NIPIntroOutroModal")]
    public void A_prize_leads_to_where_it_can_be_won_now(string look, int category, DayOfWeek day, string scene)
    {
        // This date is a Sunday, and DayOfWeek counts from Sunday as 0, so adding it gives the
        // wanted day: Tuesday adds 2 and gives 2 June, Saturday adds 6 and gives 6 June.
        var sunday = new DateTimeOffset(2026, 5, 31, 9, 0, 0, TimeSpan.Zero);
        Options = Options with { Player = "all", Time = new DrivenTime(sunday.AddDays((int)day)) };
        Run.StartInTown();
        MapCatalogModal.Show(StaticConfigController.Instance.Config!.mapCategories[category], null);
        Run.AwaitScene(Catalog);

        Run.Tap($"Look {look}");
        // The look asks first, and only the answer yes leads on to the scene of the event.
        Run.Tap("GenericConfirmation/Yes");

        Run.AwaitScene(scene);
    }

    /// <summary>
    /// Ends on the looks of a category, not on the first page, which is why the tests calling it
    /// need one step back to reach the categories. It sets the player itself and so replaces one
    /// chosen before.
    /// </summary>
    private void OpenLooks()
    {
        Options = Options with { Player = "1-3-5" };
        Run.StartInTown();
        Run.TapInDock("Catalog/icon-catalog");
        Run.AwaitScene(Catalog);
        Run.Tap("Category 2");
    }
}
