/*
 * Checks which UI assets a venue uses, before and after the bundle with the venue data is opened.
 */
namespace Marrowick.Game.Tests;

public sealed class VenueClientConfigManagerTests : GameTest
{
    private static VenueClientConfigManager Venues => VenueClientConfigManager.Instance;

    [Fact]
    public void A_venue_looks_ordinary_until_its_data_are_there()
    {
        Assert.Equal("boost_listeners_horizontal", Venues.GetBoostListenersPath(2).name);

        // From here on the venue data can be read, so the same question for venue 2 gets another
        // answer.
        TestContent.Open("bundle_in_game_ui_fue");

        Assert.Equal("boost_listeners_vertical", Venues.GetBoostListenersPath(2).name);
        Assert.Equal("own_meter", Venues.GetCustomerHappinessMeterPath(2).name);
        // Venue 1 has no meter of its own and gets the common one. For the trashcan below there is
        // no common one, so its path is invalid.
        Assert.Equal("customer_happiness_meter", Venues.GetCustomerHappinessMeterPath(1).name);
        Assert.Equal("Trashcan", Venues.GetCustomTrashcanWidgetPath(3).name);
        Assert.False(Venues.GetCustomTrashcanWidgetPath(1).IsValid);
    }

    [Fact]
    public void An_unknown_venue_looks_like_the_first()
    {
        // The fallback to venue 1 is reported, so the error has to be expected first.
        ExpectError("Venue id 99 not found in venue_client_config! Returning data for venue 1.");
        TestContent.Open("bundle_in_game_ui_fue");
        Assert.Equal(1, Venues.GetVenueClientData(99)!.m_VenueId);
    }
}
