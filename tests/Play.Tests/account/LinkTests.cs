/*
 * Drives a running game by links and checks which scene ends up on top. A link comes either in
 * Options, which a test fills before it starts the game, or later through HandOver, which passes
 * it to the host and lets the game come to rest. The tests cover when links are obeyed, when they
 * are ignored, and what must still work afterwards. Player and Trial in Options choose the state a
 * test begins with, and tests that set neither use the default player.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class LinkTests : PlayTest
{
    /// <summary>
    /// Its three numbers come back as LevelPath(1, 1, 4). The test of refused links replaces the
    /// text "level=4" in it, so that part has to stay spelled this way.
    /// </summary>
    private const string ToLevel = "marrowick://play?venue=1&chapter=1&level=4";

    [Fact]
    public void The_game_that_begins_with_a_link_ends_at_the_intro_of_that_level()
    {
        // The link is part of the options here, so the game is only opened and not led to the
        // town: the link itself brings it to the level intro.
        Options = Options with { Player = "first", Link = ToLevel };
        Run.Open();
        Run.AwaitScene("LevelIntro");
        Assert.Equal(new LevelPath(1, 1, 4), LevelSelectionController.Instance.SelectedLevel!.Path);

        // Closing the intro must uncover a town that can be used, which the tap on the gear then
        // proves.
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.Tap("icon-gear");
        Run.AwaitScene("SettingsMenu");
    }

    [Fact]
    public void Links_open_after_the_third_level()
    {
        // No player is chosen, so the game begins before links are open. Neither the link from the
        // start nor the one handed over may move it away from the map.
        Options = Options with { Link = ToLevel };
        Run.StartInTown();
        // Without this pause the check could pass simply because the link had not been acted on
        // yet.
        Run.Wait(2);
        Assert.Equal("Map", Run.TopScene);
        HandOver("marrowick://settings");
        Assert.Equal("Map", Run.TopScene);

        Run.ReachLevel(4);
        // The guests have not arrived yet.
        HandOver("marrowick://todolist?tab=characters");
        Assert.Equal("Map", Run.TopScene);
        // The same link that had no effect at the start now opens the level, so progress alone
        // makes the difference.
        HandOver(ToLevel);

        Run.AwaitScene("LevelIntro");
    }

    [Fact]
    public void Another_start_leads_the_running_game_elsewhere_but_not_out_of_a_shift()
    {
        Options = Options with { Player = "first" };
        Run.StartInTown();
        Run.Tap("Venue 1");
        Run.AwaitScene("PooledChapterMenu");
        HandOver("marrowick://settings");
        Run.AwaitScene("SettingsMenu");
        // The town alone counts as 1, as the test of refused links shows. A count of 2 with the
        // settings on top means that the chapter menu was closed and not merely covered.
        Assert.Equal(2, SceneManager.Instance.GetNumLoadedScenes());

        Run.EnterLevel(4);
        HandOver("marrowick://settings");
        // During a shift the venue itself is the top scene, and a link must leave it there.
        Assert.Equal("Venue_1", Run.TopScene);

        Run.EndShift(stars: 1);
        // The links come at least a second apart, so they strike the end of the shift at different
        // moments, and repeated ones must do no harm either.
        foreach (var _ in Enumerable.Range(0, 5))
        {
            HandOver("marrowick://map");
            Run.Wait(1);
        }
        // Being on the map is not enough, because the next level is entered from here and needs
        // the game at rest.
        Run.Until(() => Run.TopScene == "Map" && Run.IsAtRest, seconds: 60);

        // The outro that was left early does not block the next one.
        Run.EnterLevel(5);
        Run.EndShift(stars: 1);
        Run.GoThroughOutro();
        Run.AwaitScene("Map");
    }

    [Fact]
    public void No_link_takes_the_player_to_what_is_not_there()
    {
        Options = Options with { Player = "first" };
        Run.StartInTown();
        // The list mixes malformed links, a scheme in capitals, foreign hosts, unknown commands
        // and bad values. Among the numbers are text, a negative one, one without a venue and one
        // of twenty digits, which is too large even for a 64-bit integer. The last link is very
        // long.
        string[] links =
        [
            "marrowick://", "marrowick://?", "marrowick:///", "marrowick://&=?&=", "marrowick://food_truck",
            "MARROWICK://settings", "https://example.org/settings",
            "https://example.org/?links.marrowick.localhost/map",
            "marrowick://play?venue=abc", "marrowick://play?venue=99", "marrowick://play?venue=-1",
            "marrowick://play?venue=99999999999999999999", "marrowick://iap_modal?package=99",
            "marrowick://townhall", "marrowick://avatar", "marrowick://collection?id=x",
            "marrowick://getfree/coins", "marrowick://complete_quest/x", "marrowick://complete_quest/12",
            "marrowick://vve_event_venue_store?id=7", "marrowick://sweepstakes_modal", "marrowick://secret_menu",
            "marrowick://inviter_screen",
            "marrowick://receive_friend_invite?inviter_name=%%%", "marrowick://debug_generate_invite",
            "marrowick://debug_link_player", "marrowick://episode_level_select", "marrowick://offerwall",
            "marrowick://nip_event_level_select?id=1", "marrowick://venue_content_teaser?venue_id=x",
            "marrowick://redeem",
            "marrowick://enablenotifications", "marrowick://logevent/x?a=b&c", "marrowick://show_idfa_consent",
            "marrowick://track_install?campaign=c&affiliate=a", "marrowick://track_install",
            "marrowick://map?debug_message=Hello", "marrowick://" + new string('/', 1900),
        ];
        foreach (var link in links)
        {
            HandOver(link);
            // The count is compared as well as the name, since a scene loaded below the map would
            // not show in TopScene. Checking inside the loop ties a failure to the link that
            // caused it.
            Assert.Equal(("Map", 1), (Run.TopScene, SceneManager.Instance.GetNumLoadedScenes()));
        }
        // A link might open nothing and still leave the map locked or its queue paused, which the
        // scene checks above would miss.
        Assert.True(MapSceneManager.Instance.mapInput!.IsEnabled);
        Assert.False(MapContentQueue.Instance!.IsPaused);

        Run.Tap("Venue 1");
        Run.AwaitScene("PooledChapterMenu");
        // With a menu open, a refused link must not close it either.
        HandOver("marrowick://inviter_screen");
        Assert.Equal("PooledChapterMenu", Run.TopScene);

        // Venue and chapter exist but level 99 does not. This is reported as exactly one error,
        // which TakeErrors hands over for the check.
        HandOver(ToLevel.Replace("level=4", "level=99"));
        Assert.Contains("which does not exist", Assert.Single(TakeErrors()));
        HandOver("marrowick://help?article=1");
        Run.AwaitScene("Help");
        HandOver("marrowick://rateus");
        Run.AwaitScene("GenericMessage");
        // The link to rate the game is answered with a message, because there is no shop page to
        // open.
        Assert.Contains("No shop page", Run.Texts());
    }

    /// <summary>
    /// Each command opens the same menu, so the scene name cannot tell the tabs apart. The test
    /// looks for an element that belongs to the expected tab.
    /// </summary>
    [Theory]
    [InlineData("community", "HowToPlay")]
    [InlineData("settings", "Sound")]
    [InlineData("redeem_amazon_moments", "Redeem")]
    public void Links_to_the_settings_open_a_tab_that_is_there(string command, string content)
    {
        Options = Options with { Player = "first", Link = $"marrowick://{command}" };
        Run.Open();
        Run.AwaitScene("SettingsMenu");
        Run.Settle();
        Assert.True(Run.Sees($"SettingsMenu/{content}"));
    }

    [Fact]
    public void A_word_in_a_link_is_redeemed_once()
    {
        Options = Options with { Player = "first" };
        Run.StartInTown();
        // The balance is read before the link, so the gain of 200 is measured whatever the player
        // owned.
        var coins = Player.GetCurrencyBalance(1);
        HandOver("marrowick://redeem?code=HARBOUR");
        Run.AwaitScene("SettingsMenu");
        Assert.Equal(coins + 200, Player.GetCurrencyBalance(1));
        // The second use of the same word ends in a message that names it, instead of the
        // settings.
        HandOver("marrowick://redeem?code=HARBOUR");
        Run.AwaitScene("GenericMessage");
        Assert.Contains("You’ve already used “HARBOUR”.", Run.Texts());
    }

    [Fact]
    public void Somebody_outside_has_nothing_to_give_yet()
    {
        Options = Options with { Player = "diner", Trial = "outside" };
        Run.StartInTown();
        Run.Tap("HudSecretMenuButton");
        Run.AwaitScene("SecretMenuModal");
        Run.Tap("Outside offers");
        Run.AwaitScene("GenericMessage");
        Run.Press(Key.Escape);
        Run.AwaitScene("SecretMenuModal");

        HandOver("marrowick://sweepstakes_modal");
        Run.AwaitScene("SweepstakesEntryModal");
        Run.Tap("SweepstakesEntryModal/Terms");
        Run.AwaitScene("Reader");
        Run.Press(Key.Escape);
        Run.AwaitScene("SweepstakesEntryModal");
        // The text is set on the field directly, without a tap or key presses.
        Run.Await("SweepstakesEntryModal").FindBelow<InputField>()!.Text = "nell@marrowick.example";
        Run.Tap("SweepstakesEntryModal/Take part");
        Run.AwaitScene("GenericMessage");
        Assert.Contains("There is no draw at the moment. Your address has not been kept.", Run.Texts());
    }

    [Fact]
    public void A_link_presents_an_offer_which_lies_in_the_shop()
    {
        Options = Options with { Player = "diner" };
        Run.StartInTown();
        // Unlike package 99 in the list of refused links, this one opens its offer.
        HandOver("marrowick://iap_modal?package=3202");
        Run.AwaitScene("IapModal");
        Assert.Contains("Captain’s chest", Run.Texts());
        Run.Tap("To the shop");
        Run.AwaitScene("GlobalStore");
        Run.Wait(3);

        HandOver("marrowick://store?venue=1");
        Run.AwaitScene("VenueStore");
    }

    [Fact]
    public void A_link_to_the_store_of_an_event_finds_that_of_the_fish_van()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        Run.AwaitCookingEvent();
        // The id is taken from the running event, so the test depends on no fixed number. The
        // command speaks of a nip event, yet an id of a cooking event must lead to the cooking
        // store.
        var van = LTEventManager.Instance.GetActiveEventOfType(LTEventType.cooking)!;
        HandOver($"marrowick://nip_event_venue_store?id={van.eventId}");
        Run.AwaitScene("CookingStore");
    }

    [Fact]
    public void Pages_of_the_game_open_in_it_and_others_in_the_browser()
    {
        Run.StartInTown();
        // The result is false although the page opens in the reader, so false does not mean that
        // nothing happened.
        Assert.False(DeepLinkManager.HandleUrl($"{Reader.Pages}links?x=1", allowOpenUrlFallback: true));
        Run.AwaitScene("Reader");
        Assert.Equal("Links into the game", Run.Text("Reader/Title"));
        DeepLinkManager.OpenWebView($"{Reader.Pages}nothing");
        // Even an address below Reader.Pages that names no known page must not reach the browser.
        Assert.Null(Run.Host.Browser.LastPage);

        DeepLinkManager.OpenWebView("https://example.org/help");
        Assert.Equal("https://example.org/help", Run.Host.Browser.LastPage!.ToString());
        DeepLinkManager.OpenWebView("file:///etc/passwd");
        // The browser still holds the earlier page, which proves that the file address was not
        // passed on.
        Assert.Equal("https://example.org/help", Run.Host.Browser.LastPage!.ToString());
    }

    [Fact]
    public void A_link_that_comes_while_the_server_is_away_waits_for_the_login()
    {
        Options = Options with { Player = "first", Link = "marrowick://settings" };
        Run.Open();
        // The server goes away right after opening, so the login fails while the link is still
        // pending. The link must survive until the second attempt.
        Run.StopServer();
        Run.Await("Try again", seconds: 60);
        Run.StartServer();
        Run.Tap("Try again");
        Run.AwaitScene("SettingsMenu", seconds: 60);
    }

    /// <summary>
    /// Delivers a link to the game while it runs. It returns only after a second and once the game
    /// has settled, so callers can check the top scene at once, even when they expect no change.
    /// </summary>
    private void HandOver(string link)
    {
        Run.Host.LaunchLink.HandOver(link);
        Run.Wait(1);
        Run.Settle();
    }
}
