/*
 * Checks the controller that holds the loaded configuration: merging the player's overrides,
 * lookups before loading, failed loads and chapter counting. Town.Build loads a document into the
 * shared instance, and the tests then ask that instance.
 */
namespace Marrowick.Game.Tests;

public sealed class StaticConfigControllerTests : GameTest
{
    private static StaticConfigController Config => StaticConfigController.Instance;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_players_rows_count_whenever_they_come(bool comeFirst)
    {
        ExpectErrors("MISSING CONFIG");
        var loads = 0;
        // Counts the announcements. Overrides that arrive after the document must not raise a
        // second one.
        Config.OnLoaded += () => loads++;
        if (comeFirst)
            Override("b");
        Town.Build("1.1.1", "'costs':[{'id':1, 'name':'a'}, {'id':2, 'name':'a'}], "
            + "'mapCategories':[{'id':1}, {'id':2, 'parentId':1}]");
        if (!comeFirst)
            Override("b");

        Assert.Equal(("b", "a"), (Config.GetCostById(1)!.name, Config.GetCostById(2)!.name));
        Assert.Equal(1, loads);
        // Merging links the categories again, so a child added twice would show up here.
        Assert.Single(Config.Config!.mapCategories[1].childCategories);

        // Null takes the overrides away, and the row of the document counts again.
        Config.SetOverrides(null);
        Assert.Equal("a", Config.GetCostById(1)!.name);
        Assert.Single(Config.Config!.mapCategories[1].childCategories);
    }

    [Fact]
    public void Asking_too_early_is_told_but_not_during_a_restart()
    {
        // Covers the first lookup only. After Reset the same question is answered with null and no
        // error.
        ExpectError("Called before config was loaded");
        Assert.Null(Config.GetVenueById(1));
        Config.Reset();
        Assert.Null(Config.GetVenueById(1));
        Assert.Empty(Config.GetVenueIds());
    }

    [Fact]
    public void A_document_that_fails_leaves_the_old_one()
    {
        ExpectErrors("MISSING CONFIG");
        Town.Build("1.1.1");
        // An empty response cannot be turned into a configuration. The exception must come before
        // the old one is replaced.
        Assert.ThrowsAny<Exception>(() => Config.Init(new StaticConfigResponse()));
        Assert.NotNull(Config.GetVenueById(1));
        Assert.True(Config.IsConfigLoaded);
    }

    [Fact]
    public void Chapters_are_counted_on_from_venue_to_venue()
    {
        ExpectErrors("MISSING CONFIG");
        ExpectError("Expected venueId >= 1");
        Town.Build("1.1.1 1.2.1 1.3.1 2.1.1 2.2.1 4.1.1");
        // Venue 1 has three chapters, so chapter 2 of venue 2 is 3 + 2 = 5. Venue 3 does not exist
        // and adds nothing, which makes venue 4 begin at 3 + 2 + 1 = 6. Venue 0 is reported and
        // gives 0.
        Assert.Equal(5, Config.GetCumulativeChapterNumber(2, 2));
        Assert.Equal(6, Config.GetCumulativeChapterNumber(4, 1));
        Assert.Equal(0, Config.GetCumulativeChapterNumber(0, 3));

        var venues = new List<Venue>();
        Config.GetVenuesBeforeFirstGap(venues);
        // Venue 4 exists but lies behind the gap at 3, so it is left out.
        Assert.Equal([1, 2], venues.Select(venue => venue.id));
    }

    private static void Override(string name) => Config.SetOverrides(
        Rows.Read(StaticConfig.ParseOverrides, $"{{'costs':[{{'id':1, 'name':'{name}'}}]}}"));
}
