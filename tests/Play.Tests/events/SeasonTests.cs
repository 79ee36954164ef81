/*
 * Plays lantern evenings, collects and buys in the secret menu they pay for, and moves the clock
 * across seasons and years; one test buys a venue in town. Each test starts with the constructor's
 * player unless it replaces Options, which has to happen before Run.StartInTown. Tests of the menu
 * mostly go through OpenMenuWithoutCollecting, which leaves the waiting rewards in place, and
 * several add lanterns before that to reach a certain point of the prize rows. Balances are read
 * before an action and compared afterwards, so the expected numbers are differences. SeeRewards
 * and CloseWindows clear away windows whose number isn't known beforehand.
 */
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests an episode with its secret menu, and the change of seasons.</summary>
public sealed class SeasonTests : PlayTest
{
    /// <summary>
    /// Currency ids, as Balance and ItemQuantity take them.
    /// </summary>
    private const int Lanterns = 10;
    private const int Pearls = 2;
    /// <summary>
    /// In seconds, the unit in which Run.Restart is told how much time passes: 86,400.
    /// </summary>
    private const double Day = 24 * 60 * 60;

    /// <summary>
    /// xUnit creates a new instance for each test, so this is set anew every time and a test that
    /// changes Options doesn't affect the next one.
    /// </summary>
    public SeasonTests() => Options = Options with { Player = "pizzeria" };

    [Fact]
    public void An_evening_pays_lanterns_in_place_of_stars_and_the_secret_menu_takes_them()
    {
        Run.StartInTown();
        Run.Wait(1);
        var (lanterns, stars) = (Balance(Lanterns), Player.GetTotalStarBalanceInAllNeighborhoods());
        BeginEvening();
        Picture("evening");
        Run.EndShift(stars: 3);
        Run.Await("Stars/Tap to continue");
        Run.Wait(0.5);
        Picture("evening-outro");
        Run.Tap(Run.Host.Display.SafeArea.Size / 2);
        // The chip counts up while the lanterns fly, and the evening pays 60. Stopping at the
        // first increase catches it midway: from 100 it must show 101 to 159 here, and the balance
        // is 160 at the end.
        Run.Until(() => int.Parse(Run.Text("LevelOutro/episode/Chip")) > lanterns);
        Picture("evening-flying");
        Assert.InRange(int.Parse(Run.Text("LevelOutro/episode/Chip")), lanterns + 1, lanterns + 59);
        Run.GoThroughOutro();
        // The next level is offered.
        Run.AwaitScene("EpisodeLevelIntro");
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        // Only the player starts what doubles them.
        Assert.Equal(
            (lanterns + 60, stars), (Balance(Lanterns), Player.GetTotalStarBalanceInAllNeighborhoods()));

        Run.Wait(1);
        Run.Tap("HudSecretMenuButton");
        Run.AwaitScene("SecretMenuMultiRewardCollectModal", 20);
        Picture("menu-together");
        // Read before collecting, so that the 200 coins among the rewards can be told from those
        // the player had.
        var coins = Balance(1);
        Run.Tap("SecretMenuMultiRewardCollectModal/Collect all");
        // The first reward is being delivered.
        Run.Press(Key.Escape);
        SeeRewards();
        Assert.Equal(coins + 200, Balance(1));
        Picture("menu");

        Run.Tap("Get the pass");
        Run.AwaitScene("SecretMenuPurchaseModal");
        Run.Settle();
        // This player has never seen a regatta.
        Assert.Contains("This season: energy limit +10, +1 van shift a day.", Run.Texts());
        Run.Tap("SecretMenuPurchaseModal/Buy Pass");
        // Costs more pearls than the player has.
        Run.AwaitScene("InsufficientCurrencyStore");
    }

    [Fact]
    public void The_secret_menu_keeps_its_name_when_the_player_has_all_passes()
    {
        Run.StartInTown();
        Run.Wait(1);
        OpenMenuWithoutCollecting();
        // Calls the menu's own handler for a finished purchase, which skips the store and its
        // windows.
        Runtime.Scenes.FindAll<SecretMenuModal>().Single().OnSMPPurchased();
        Picture("menu-passes");
        Assert.Equal(("Lantern prizes", "Crown pass"), (Run.Text("SecretMenuModal/Sign"), Run.Text("Premium pass owned")));
    }

    [Fact]
    public void Who_fills_up_missing_pearls_is_still_asked_before_the_secret_menu_spends_them()
    {
        Run.StartInTown();
        Run.Wait(1);
        OpenMenuWithoutCollecting();
        Run.Wait(1);
        // The offer to buy the rest is absent while rewards wait to be collected, so they are
        // collected first.
        Assert.False(Run.Sees("Buy the rest"));
        Run.Tap("SecretMenuModal/Collect all");
        Run.AwaitScene("SecretMenuMultiRewardCollectModal");
        Run.AwaitScene("SecretMenuModal", 30);
        Run.Wait(1);
        var button = Runtime.Scenes.FindAll<SecretMenuPremiumMTX>().Single();
        // The price depends on the lanterns held, so both are read after collecting, when the
        // balance has stopped changing.
        var (price, lanterns) = (button.GetMTXPrice(Balance(Lanterns)), Balance(Lanterns));
        // Leaves the player exactly one pearl short. With 80 pearls and a price of 50, 80 - 50 + 1
        // = 31 are paid and 49 remain. This needs a balance of at least the price beforehand.
        Player.PayCosts([new ItemQuantity(AwardableItemType.Currency, Pearls, Balance(Pearls) - price + 1)]);

        Run.Tap(button.m_MtxButton.SceneObject);
        Run.Wait(1);
        Run.Tap("PurchaseConfirm/Buy");
        Run.AwaitScene("InsufficientCurrencyStore");
        Run.Wait(2);
        Run.Tap("Card/Buy");
        Run.Await("PurchaseConfirm/Buy", 30);
        Run.AwaitScene("SecretMenuModal");
        Run.Wait(1);
        Picture("menu-question");
        // Enough pearls and unchanged lanterns together show that filling up has bought nothing
        // yet: the question is open again and waits for an answer.
        Assert.True(Balance(Pearls) >= price);
        Assert.Equal(lanterns, Balance(Lanterns));
        // Has to be read before the answer closes the question. The number it promises is compared
        // below with the balance after the purchase.
        var question = string.Join('\n', Run.Texts());

        Run.Tap("PurchaseConfirm/Buy");
        Run.Until(() => Balance(Lanterns) > lanterns, what: "the lanterns");
        Assert.Contains($"You’ll then have {Balance(Lanterns)} lanterns", question);
    }

    [Fact]
    public void Two_rewards_of_the_secret_menu_that_are_tapped_at_once_both_come()
    {
        const string menu = "SecretMenuModal";
        Run.StartInTown();
        Run.Wait(1);
        OpenMenuWithoutCollecting();
        Run.Wait(1);
        Run.Tap("SecretMenu:FreeMeterNode#1:Collect");
        Run.Tap("SecretMenu:FreeMeterNode#2:Collect", seconds: 0.8);
        // Looks at the claims themselves and not at the windows, so a tap that was lost shows up
        // here.
        Run.Until(
            static () => DashboardManager.Instance.CachedGetResponse!.FreeCurrencyMeter.Count(static node => node.IsClaimed()) == 2,
            what: "both");
        Run.AwaitScene("RewardsModal");
        // Closes reward windows for at most 20 seconds. The menu on top ends the loop only from
        // second 9 on, because the window of the second reward can follow after the menu has
        // already reappeared. Escape is pressed only when the scene is at rest.
        for (var seconds = 0; seconds < 20 && !(Run.TopScene == menu && seconds > 8); seconds++)
        {
            if (Run.TopScene != menu && Run.IsAtRest)
                Run.Press(Key.Escape);
            Run.Wait(1);
        }
        Assert.Equal(menu, Run.TopScene);
    }

    [Fact]
    public void One_click_collects_all_rewards_but_starts_no_countdown_and_what_is_saved_needs_no_attention()
    {
        Run.StartInTown();
        Run.Wait(1);
        // Kept from before the menu opens, so the same object can be checked again after the
        // return to town: active at first, inactive at the end.
        var notice = Runtime.Scenes.FindAll<LeftHud_SecretMenuButton>().Single().m_Notice.m_UnclaimedRewardsObject;
        Assert.True(notice.IsActive);
        OpenMenuWithoutCollecting();
        Run.Wait(1);
        // Set once the menu is open, so the slow requests fall on the collecting and not on the
        // start.
        SlowLine.Delay<HttpRequest>(Run, frames: 20);
        Run.Tap("SecretMenuModal/Collect all");
        Run.AwaitScene("SecretMenuMultiRewardCollectModal");
        Run.Wait(0.4);
        Picture("menu-collects");
        Run.AwaitScene("SecretMenuModal", 30);
        // However long that took, the menu takes clicks at once.
        Run.Tap(Run.PlaceOf(Run.Await("SecretMenuModal/icon-info")));
        Run.AwaitScene("SecretMenuInfoModal", 2);
        Run.Settle();
        Run.Press(Key.Escape);
        Run.AwaitScene("SecretMenuModal");
        Run.Wait(0.5);
        var left = DashboardManager.Instance.CachedGetResponse!.FreeCurrencyMeter
            .Where(static node => node.IsReadyToClaim(Balance(Lanterns)));
        // Exactly one free reward may be left, and it must consist of a single item, a totem.
        // Collecting everything has to leave that one to the player.
        Assert.Equal(AwardableItemType.Totem, Assert.Single(Assert.Single(left).reward!.contents).type);

        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.Wait(1);
        Assert.False(notice.IsActive);
    }

    [Fact]
    public void The_next_reward_of_the_secret_menu_can_be_collected_while_one_flies()
    {
        Run.StartInTown();
        Run.Wait(1);
        OpenMenuWithoutCollecting();
        Run.Settle();
        // Found before the first tap, because the rewards window then lies on top while this
        // button is tapped.
        var next = Run.Await("SecretMenu:FreeMeterNode#2:Collect");
        Run.Tap("SecretMenu:FreeMeterNode#1:Collect");
        Run.AwaitScene("RewardsModal");
        Run.Tap(next);
        Run.Until(
            static () => DashboardManager.Instance.CachedGetResponse!.FreeCurrencyMeter.Count(static node => node.IsClaimed()) == 2,
            what: "both");
    }

    /// <summary>
    /// With 0 the player's own lanterns decide, and with 400 the free prizes have all been reached.
    /// The end of the rows must look the same in both cases.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(400)]
    public void Prizes_of_one_price_are_above_each_other_at_the_end_of_the_secret_menu(int lanterns)
    {
        Run.StartInTown();
        Run.Wait(1);
        PlayerDataController.Instance.AddRewardsToInventory(
            [new ItemQuantity(AwardableItemType.Currency, Lanterns, lanterns)]);
        OpenMenuWithoutCollecting();
        Run.Settle();
        // Turns pages until the arrow can no longer be tapped. The limit of 20 keeps an arrow that
        // never goes away from blocking the test.
        Run.Until(() => !Run.TryTap("SecretMenuModal/icon-next"), 20, "the end of the rows");
        Run.Wait(1);
        Picture($"menu-end-{lanterns}");

        Assert.Equal(Place("SecretMenu:PaidMeterNode#7"), Place("SecretMenu:FreeMeterNode#6"), 0.01f);
        Assert.False(Run.Sees("SecretMenu:Paid:ChaseItem1"));

        // Compares only the horizontal position: equal X means that the prizes share a column,
        // whatever their rows.
        float Place(string prize) => Run.Await(prize).Transform.Position.X;
    }

    [Fact]
    public void The_last_free_prize_is_named_as_such()
    {
        Run.StartInTown();
        Run.Wait(1);
        // The amount puts the player before the last free prize. The next test adds 400 and is
        // past it, so a change to this player's lanterns or to the prize steps can upset both.
        PlayerDataController.Instance.AddRewardsToInventory([new ItemQuantity(AwardableItemType.Currency, Lanterns, 300)]);
        OpenMenuWithoutCollecting();
        Run.Settle();
        Picture("menu-last-free");
        Assert.Contains("Last free prize", Run.Texts());
        Assert.DoesNotContain("Toward prize", Run.Texts());
    }

    [Fact]
    public void After_the_last_free_prize_the_secret_menu_asks_for_no_more_lanterns()
    {
        Run.StartInTown();
        Run.Wait(1);
        PlayerDataController.Instance.AddRewardsToInventory([new ItemQuantity(AwardableItemType.Currency, Lanterns, 400)]);
        OpenMenuWithoutCollecting();
        Run.Settle();
        Picture("menu-all-free");
        Assert.Contains("You’ve reached all free prizes. The basic pass has more.", Run.Texts());
        // Shown once the prizes are collected.
        Assert.Equal(
            "Basic pass: a surprise at 750 lanterns, then every 100",
            Runtime.Scenes.FindAll<SecretMenuModal>().Single().m_AboutLanterns.Text);
        Assert.False(Run.Sees("SecretMenuModal/Get lanterns"));

        // Opened directly over the menu, to check that the window of the evenings doesn't promise
        // prizes that lanterns no longer open without a pass.
        SceneManager.Instance.PushScene(ScenePaths.kEpisodeLevelInfoModal);
        Run.AwaitScene("EpisodeLevelInfo");
        Run.Settle();
        Run.Wait(0.5);
        Picture("nights-all-free");
        Assert.DoesNotContain("They open prizes!", Run.Texts());
        Assert.Contains(
            "with the basic pass", new ItemQuantity(AwardableItemType.Currency, Lanterns, 10).GetEffect(),
            StringComparison.Ordinal);
    }

    [Fact]
    public void The_grand_prize_is_not_announced_again_when_a_new_pass_brings_it_with_others()
    {
        Run.StartInTown();
        Run.Wait(1);
        PlayerDataController.Instance.AddRewardsToInventory([new ItemQuantity(AwardableItemType.Currency, Lanterns, 600)]);
        OpenMenuWithoutCollecting();
        Run.Settle();
        // Stands for buying the pass with 600 lanterns added, so the prizes it brings, the grand
        // one among them, become due in one go.
        Runtime.Scenes.FindAll<SecretMenuModal>().Single().OnSecretMenuPurchased();
        // The window that is about to open would take a click on it.
        Run.Wait(0.5);
        Assert.False(Run.Sees("SecretMenuModal/Collect all"));
        Run.AwaitScene("SecretMenuMultiRewardCollectModal", 30);
        Run.Settle();
        Picture("menu-pass-bought");
        // Searches all scenes and not just the top one, so an announcement waiting below another
        // window fails too.
        Assert.DoesNotContain(Runtime.Scenes.All, static scene => scene.Name == "SecretMenuCompleteModal");
    }

    [Fact]
    public void A_look_out_of_the_secret_menu_is_celebrated_in_town()
    {
        const int arch = 5001, lit = 500101;
        Run.StartInTown();
        Run.Wait(1);
        Run.Tap("HudSecretMenuButton");
        Run.AwaitScene("SecretMenuModal");
        // The celebration is queued for the scene on top, so the menu has to be there first. No
        // key is pressed after this: the queue itself must lead to the map.
        MapQContent_SecretMenuMapReward.Enqueue(
            SceneManager.Instance.GetTopLoadedScene()!,
            new MapQContent_SecretMenuMapReward_RewardData(
                MapManager.GetMapItemFromId(arch, lit)!, previousMapItem: -1));
        Run.AwaitScene("Map");
        Run.Wait(4);
        Picture("arch-lit");
        // There is no other look to choose from.
        Run.AwaitScene("SecretMenuMultiRewardCollectModal", 30);
    }

    /// <summary>Starts in the last minute of a season.</summary>
    [Fact]
    public void A_season_that_ends_during_a_shift_pays_it_and_begins_the_next_one_with_what_was_left()
    {
        // The clock starts five minutes before midnight UTC. The ten minutes skipped during the
        // shift therefore cross into the next day, however long the start took.
        Options = Options with
        {
            HasNews = true, Time = new DrivenTime(new DateTimeOffset(2026, 6, 28, 23, 55, 0, TimeSpan.Zero)),
        };
        Run.StartInTown();
        CloseWindows();
        // Read after the opening windows are closed, since they may pay something themselves.
        var lanterns = Balance(Lanterns);
        BeginEvening();
        Run.Skip(10 * 60);
        // Index 2 is the third win condition, so the shift ends with its highest target of the
        // three reached. Guests are counted as served only once the end delay has begun, before
        // the result is drawn up.
        Run.RunOutOfTime(LevelSelectionController.Instance.SelectedLevel!.winConditions[2].target);
        Run.Until(() => Contexts.sharedInstance.game.hasLevelEndDelay);
        GameRun.CountEverybodyAsServed();
        Run.Until(() => Run.TopScene == "SystemGenericMessage", 60, "the new season");
        Run.Wait(3);
        Picture("new-season");
        Run.Tap("SystemGenericMessage/OK");
        // Must come before Play is tapped. The shift is still credited in full here, while the
        // windows that follow the new start take the balance to 0.
        Assert.Equal(lanterns + 60, Balance(Lanterns));
        Run.Tap("Play", 60);
        // What has ended comes first, and the weekly delivery waits.
        var seen = CloseWindows();
        Assert.Contains("SecretMenuExpiredModal", seen);
        Assert.DoesNotContain("DailyLoginRewards", seen);
        Assert.Equal(0, Balance(Lanterns));
        Assert.Equal(-1, DashboardManager.Instance.CachedUnviewedEpisodeOutro);
        TakeErrors();
    }

    [Fact]
    public void After_five_years_the_town_lives_and_a_clock_that_goes_back_gives_nothing_twice()
    {
        Options = Options with { HasNews = true };
        Run.StartInTown();
        CloseWindows();
        // Remembered before the jump, because the clock is set back to this very moment later on.
        var begin = Options.Time.UtcDate;

        Run.Restart(5 * 365 * Day);
        Run.StartInTown();
        var seen = CloseWindows();
        // What the rewards of the ended season open does not count.
        Assert.InRange(seen.Distinct().Count(static window => !window.Contains("Reward")), 1, 2);
        var expires = Goals.expires;
        Assert.True(expires > ServerTimeController.Instance.GetServerDateTime());
        Run.OpenLanternNights();
        Run.AwaitScene("EpisodeLevelInfo");

        Options.Time.SetDate(begin);
        Run.Restart();
        Run.StartInTown();
        // With the clock set back, no window from the visit five years later may return, and the
        // goals keep their expiry. One day on, the expiry must move again, so going back neither
        // renews the goals nor freezes them.
        Assert.Empty(CloseWindows().Intersect(seen));
        Assert.Equal(expires, Goals.expires);
        Run.Restart(Day);
        Run.StartInTown();
        CloseWindows();
        Assert.True(Goals.expires > expires);
    }

    [Fact]
    public void The_bakery_is_sold_at_its_house_without_the_stamps_of_another_venue()
    {
        // The calls below take these in different orders: the venue comes first in
        // SetCharacterLoyalty and the character first in GetLevel. As diner and odette are both 1,
        // a mix-up shows only with the bakery's 11.
        const int diner = 1, bakery = 11, odette = 1;
        Options = Options with { Player = "3-1-6", IsDeveloper = true };
        Run.StartInTown();
        Run.Until(() => Run.Texts().Contains("Enough coins! For sale: The Bakery"), 30, "news of the bakery");
        Run.Wait(1);
        Picture("bakery-affordable");
        CheatsHttpController.SetCharacterLoyalty(diner, odette, 2, static _ => { });
        Run.Until(static () => LoyaltyUtils.GetLevel(odette, diner) == 2, what: "a stamp");
        Run.Wait(1);
        // Who fills up missing coins still decides whether to buy.
        Player.PayCosts([new ItemQuantity(AwardableItemType.Currency, 1, Balance(1) - 9_999)]);
        Run.Tap("Venue 11");
        Run.AwaitScene("UnlockVenueModal");
        Run.Settle();
        Run.Wait(1);
        Picture("bakery-sale");
        Assert.DoesNotContain("Enough coins! For sale: The Bakery", Run.Texts());
        Run.Tap("UnlockVenueModal/Buy");
        Run.AwaitScene("InsufficientCurrencyStore");
        Run.Wait(2);
        Run.Tap("Card/Buy");
        Run.Tap("PurchaseConfirm/Buy");
        Run.AwaitScene("UnlockVenueModal", 30);
        Run.Wait(2);
        Picture("bakery-question");
        // Missing progress counts as not bought, which is why this compares with true instead of
        // expecting false.
        Assert.NotEqual(true, Player.GetVenueProgress(11)?.unlockedRestaurantRowVenue);
        Run.Tap("UnlockVenueModal/Buy");
        Run.Until(() => Player.GetVenueProgress(11) is { unlockedRestaurantRowVenue: true }, 30, "the bakery");
        Run.AwaitScene("RewardsModal");
        Assert.False(SceneManager.Instance.IsSceneLoaded(ScenePaths.kUnlockVenueModal));
        Run.AwaitScene("PooledChapterMenu", 30);
        Run.Until(static () => VenueStoreManager.Instance.VenueStoreResponse is not null, what: "its store");
        Run.Wait(0.5);
        Picture("bakery-menu");
        // The same character keeps level 2 at the diner and has level 1 at the bakery, so the
        // stamp isn't carried over to the new venue.
        Assert.Equal((2, 1), (LoyaltyUtils.GetLevel(odette, diner), LoyaltyUtils.GetLevel(odette, bakery)));
    }

    /// <summary>
    /// Asks the manager on every use, so after a restart it gives the goals of the new session and
    /// not those of the old one.
    /// </summary>
    private static DailyGoalSet Goals => DailyGoalsManager.Instance.GetGoalSet(DailyGoalSet.Type.Standard)!;

    private static int Balance(int currency) => Player.GetCurrencyBalance(currency);

    /// <summary>
    /// Goes from the town into the venue. The windows must settle before they are tapped, and the
    /// caller ends the shift.
    /// </summary>
    private void BeginEvening()
    {
        Run.OpenLanternNights();
        Run.AwaitScene("EpisodeLevelInfo");
        Run.Settle();
        Run.Tap("Let’s go");
        Run.AwaitScene("EpisodeLevelIntro");
        Run.Settle();
        Run.Tap("EpisodeLevelIntro/Play");
        Run.AwaitScene("Venue_1");
    }

    /// <summary>Closes reward windows until the menu is on top again.</summary>
    private void SeeRewards()
    {
        // Ends after six looks in a row, half a second apart, with nothing to close. Closing a
        // window sets the count to 0 and the loop raises it to 1, so five more quiet looks, about
        // 2.5 seconds, must follow.
        for (var quiet = 0; quiet < 6; quiet++)
        {
            Run.Wait(0.5);
            if (Run.TopScene is "SecretMenuModal" or "SecretMenuMultiRewardCollectModal" || !Run.IsAtRest)
                continue;
            quiet = 0;
            Run.Press(Key.Escape);
        }
        Run.AwaitScene("SecretMenuModal");
    }

    /// <summary>Closes windows that open by themselves in town, and returns their names.</summary>
    private List<string> CloseWindows()
    {
        var seen = new List<string>();
        // Waits longer than SeeRewards, as windows in town can open one after another with pauses:
        // twelve quiet looks, or eleven after a closed window, which is about 5.5 seconds.
        for (var quiet = 0; quiet < 12; quiet++)
        {
            Run.Wait(0.5);
            // Leaves the scene alone while it moves or a story runs. Such a look still counts as
            // quiet.
            if (Run.TopScene is null or "Map" || !Run.IsAtRest || SceneManager.Instance.StoryInProgress)
                continue;
            quiet = 0;
            // A window that needs several attempts is listed once, but one that returns after
            // another is listed again: A, A, B, A gives A, B, A. Callers that count kinds of
            // windows therefore use Distinct.
            if (seen.Count == 0 || seen[^1] != Run.TopScene)
                seen.Add(Run.TopScene);
            Picture($"window-{seen.Count}");
            // Collecting is preferred, so rewards are taken where the window offers it, and Escape
            // is for the others.
            if (!Run.TryTap($"{Run.TopScene}/Collect"))
                Run.Press(Key.Escape);
        }
        return seen;
    }

    /// <summary>
    /// Needs the town on top and at least one reward waiting, otherwise the window for collecting
    /// doesn't come and the wait for it fails. Escape closes that window and leaves the rewards in
    /// the menu.
    /// </summary>
    private void OpenMenuWithoutCollecting()
    {
        Run.Tap("HudSecretMenuButton");
        Run.AwaitScene("SecretMenuMultiRewardCollectModal");
        Run.Settle();
        Run.Press(Key.Escape);
        Run.AwaitScene("SecretMenuModal");
    }
}
