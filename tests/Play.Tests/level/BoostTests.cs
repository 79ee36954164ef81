/*
 * Plays with boosts from three sides: chosen in the level's intro, used by a button during the
 * shift, and bought when none is left. Each test picks a saved player whose stock and progress
 * fit, then checks texts, the button's state and the balances. The small helpers at the end bring
 * a shift to the point where a test begins or ends it. Happiness is often set by hand, so that a
 * test need not wait for guests to grow unhappy. Restarts show whether a payment or a used boost
 * was kept.
 */
using System.Numerics;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests boosts chosen before a shift, and the button for those used during it.</summary>
public sealed class BoostTests : PlayTest
{
    private const string Heart = "microboost_heart_1";
    /// <summary>
    /// Owned counts the hearts by this id, while taps find their button by its name.
    /// </summary>
    private const int HeartId = 4;

    private static GameContext Game => Contexts.sharedInstance.game;

    private static int Pearls => Player.GetCurrencyBalance((int)StaticConfig.CurrencyType.kGold);

    /// <summary>
    /// Read anew at each call, so two reads within a test can give different parties.
    /// </summary>
    private static GameEntity[] Parties => Game.GetGroup(GameMatcher.CustomerState).GetEntities();

    private static GameEntity[] Meters => Array.FindAll(
        Game.GetGroup(GameMatcher.Happiness).GetEntities(), EntityHappinessUtils.IsHappinessMeter);

    /// <summary>
    /// Needs a shift that has such a button; without one there is no entity to read from.
    /// </summary>
    private static PurchasableState Button => Game.GetGroup(GameMatcher.Purchasable).First!.purchasable.state;

    [Fact]
    public void With_napkins_for_all_colours_only_open_tables_glitter()
    {
        Options = Options with { Player = "pizzeria" };
        Run.Start();
        Run.EnterLevel(new LevelPath(2, 1, 2), 3);
        Run.BeginShift();
        var tables = Game.GetGroup(GameMatcher.CustomerStation).GetEntities();
        // At least one table must be locked, or the check at the end would have nothing to rule
        // out.
        Assert.Contains(tables, IsLocked);

        var glittering = new HashSet<GameEntity>();
        // Looks every half second, forty times in all; the wait is part of the loop's step.
        for (var time = 0f; time < 20; time += 0.5f, Run.Wait(0.5))
        {
            // One glitter is looked at each time, and the set gathers the tables above them over
            // the whole wait.
            if (Run.Find("napkin_glitter") is var glitter && glitter != null)
                glittering.Add(glitter.FindAbove<CustomerStationComponentView>()!.Entity!);
        }

        Assert.NotEmpty(glittering);
        Assert.DoesNotContain(glittering, IsLocked);

        static bool IsLocked(GameEntity table) => StationUtils.IsInState(table, StationState.Locked);
    }

    [Fact]
    public void Nell_puts_on_the_quick_shoes_and_leaves_a_trail_and_with_espresso_guests_order_at_once()
    {
        Options = Options with { Player = "1-1-6" };
        Run.StartInTown();
        Run.Tap("PlayButton/Play");
        Run.Tap("Boost_Item_1_Slot");
        Run.Tap("Boost_Item_2_Slot");
        Run.Tap("LevelIntro/Play");
        Run.AwaitScene("Venue_1");
        Run.BeginShift();
        Run.Until(() => Run.Texts().Contains("Quick shoes"));
        // The name of the first boost must come up while the level has not yet started.
        Assert.False(Game.isLevelStarted);
        Run.Until(() => Run.Texts().Contains("Espresso"));
        Run.Until(() => Run.Texts().Contains("Espresso: Guests decide at once and are done sooner."), 20, "the explanation");

        SeatSomebody();
        Run.Until(() => Run.Sees("boost_espresso_puff"), 1);
        // With espresso they have next to no time to think. WaitingForRequest counts too, as a
        // party may already have passed the Requesting state.
        Run.Until(() => Array.Exists(Parties, HasChosen), 0.3);
        Run.Tap("table_1");
        Run.Until(() => Run.Sees("flame_trail"));
        var nell = Game.GetGroup(GameMatcher.PlayerAvatar).First!.skeleton.animation!.Skeleton!;
        // The shoes are part of the skin, so its slot for the foot must hold a picture.
        Assert.NotNull(nell.Skin!.Find(nell.Data.FindSlot("foot1"), "foot1")?.Sprite);

        // Goes as far as the question whether to quit, reads its warning and stays, so the shift
        // below still ends in the usual way.
        Run.Press(Key.Escape);
        Run.Tap("LevelPauseMenu/Quit");
        Run.AwaitScene("LevelQuitConfirm");
        Assert.Contains("This shift won’t count, and you won’t get its boosts or energy back.", Run.Texts());
        Run.Tap("Stay");
        Run.AwaitScene("Venue_1");

        FinishShift();
        // The player came with two of each, and the shift has used one of each.
        Assert.Equal((1, 1), (Owned(1), Owned(2)));

        static bool HasChosen(GameEntity party) =>
            CustomerUtils.GetCustomerState(party) is CustomerState.Requesting or CustomerState.WaitingForRequest;
    }

    [Theory]
    [InlineData("2-1-4", false)]
    [InlineData("2-1-5", true)]
    public void The_mitt_has_a_place_of_its_own_beside_the_napkins(string player, bool hasMitt)
    {
        Options = Options with { Player = player };
        Run.StartInTown();
        Run.Tap("PlayButton/Play");
        Run.AwaitScene("LevelIntro");
        Run.Settle();
        Assert.Equal(hasMitt, Run.Sees("Boost 4"));
        if (hasMitt)
        {
            Assert.Contains(Run.Texts(), static text => text.StartsWith("Up to 30% more", StringComparison.Ordinal));
            Run.Tap("Boost_Item_7_Slot");
        }
        Run.Tap("Boost_Item_3_Slot");
        Run.Tap("LevelIntro/Play");
        Run.AwaitScene("Venue_2");

        // The mitt was tapped before the napkins, but the list has the napkins' id first.
        Assert.Equal(hasMitt ? [3, 7] : [3], Player.BoostConsumer.ActiveItems!.Select(static boost => boost.id));
    }

    [Fact]
    public void A_click_near_the_info_mark_selects_the_boost_and_its_explanation_closes_as_the_mouse_leaves()
    {
        Options = Options with { Player = "1-1-6" };
        Run.StartInTown();
        Run.Tap("PlayButton/Play");
        Run.Tap("Boost 1/Info");
        Run.Wait(1);
        Assert.True(Run.Sees("Info text/Says"));
        // Turning the wheel by zero only moves the mouse there, without a click.
        Run.Wheel(Run.PlaceOf(Run.Await("LevelIntro/Play")), 0);
        Run.Until(() => !Run.Sees("Info text/Says"), 0.2);

        var slot = Run.PlaceOf(Run.Await("Boost_Item_1_Slot"));
        // The first two boosts are 144 units apart in the layout, which gives the size of a unit
        // on the screen. If they are 288 apart there, a unit is 2 and the tap lands 56 to the side
        // and 52 up or down from the slot.
        var unit = (Run.PlaceOf(Run.Await("Boost 2")).X - slot.X) / 144;
        Run.Tap(slot + unit * new Vector2(-28, 26));
        Assert.Equal(1, Assert.Single(Player.BoostConsumer.SelectedItems));

        Run.Tap("Boost 1/Info");
        Run.Wait(1);
        // The explanation is still open, and the tap must reach the second boost through it.
        Run.Tap("Boost_Item_2_Slot");
        Assert.Equal([1, 2], Player.BoostConsumer.SelectedItems);
    }

    [Fact]
    public void A_button_says_what_its_boost_does_while_the_mouse_rests_there_but_not_after_a_click()
    {
        EnterWithHearts();
        Run.Wheel(Run.PlaceOf(Run.Await(Heart)), 0);
        Run.Until(() => Run.Sees("Words/Hint"), 1);

        Run.Tap(Heart);
        Run.Wait(1);
        // The mouse still rests on the button, so it is the click that has put the hint away.
        Assert.False(Run.Sees("Words/Hint"));
    }

    [Fact]
    public void The_sugar_heart_beckons_when_somebody_is_unhappy_and_cheers_up_all()
    {
        EnterWithHearts();
        Run.Tap(Heart);
        Run.Wait(0.2);
        // Nobody needs cheering up yet, so the tap gives a notice and uses up no heart.
        Assert.Equal((PurchasableState.NotifyNoTarget, 2), (Button, Owned(HeartId)));

        SeatSomebody();
        Run.Until(() => Parties.Length > 2);
        // The cook has pointed it out with the first guests.
        Run.Until(() => !IsBeckoning(), 4);
        // Makes one guest unhappy at once and leaves the meter's visibility as it was.
        Meters[0].ReplaceHappiness(35, Meters[0].happiness.isVisible);
        Run.Until(IsBeckoning, 1);
        // Keyed by id, because meters can come and go during the wait after the tap.
        var before =
            Meters.ToDictionary(static meter => meter.id.value, static meter => meter.happiness.currentPercent);
        Run.Tap(Heart);
        Run.Wait(1);

        Assert.Equal(1, Owned(HeartId));
        // Meters that appeared after the tap have no earlier value and are left out. One that
        // stood at 35 has to be above 60 now.
        Assert.All(Meters.Where(meter => before.ContainsKey(meter.id.value)), meter =>
            Assert.True(meter.happiness.currentPercent > Math.Min(before[meter.id.value] + 25, 100)));
        Run.Until(() => !IsBeckoning(), 1);

        // The rays around the button play this animation while it calls for attention.
        bool IsBeckoning() => Run.Find("Rays")!.GetComponent<SkeletonAnimation>()!.AnimationName == "Active";
    }

    [Fact]
    public void The_sugar_heart_waits_while_a_guest_cheers_up_others()
    {
        EnterWithHearts();
        SeatSomebody();
        Meters[0].ReplaceHappiness(35, Meters[0].happiness.isVisible);
        Run.Until(() => Button == PurchasableState.ReadyToUse, 1);
        // Stands for cheer on its way from one guest to another; the connector ends at the first
        // meter.
        var flying = Game.CreateEntity();
        flying.AddSetHappinessPercent(10);
        flying.AddConnector(-1, Meters[0].id.value);
        Run.Tap(Heart);
        Run.Wait(0.3);
        // The tap was made, but no heart may be spent while the other cheer is under way.
        Assert.Equal(2, Owned(HeartId));

        // With the other cheer gone, the heart is used without a second tap.
        flying.Destroy();
        Run.Wait(1);

        Assert.Equal(1, Owned(HeartId));
    }

    [Fact]
    public void The_sugar_heart_saves_a_guest_who_is_about_to_leave()
    {
        EnterWithHearts();
        SeatSomebody();
        Run.Wait(3);
        var seated = Array.Find(Parties, CustomerUtils.IsInSeatedState)!;
        var meter = CustomerUtils.GetHappinessEntity(seated, Game)!;
        // Half a percent is left, so the guest would be gone within moments if the heart came too
        // late.
        meter.ReplaceHappiness(0.5f, meter.happiness.isVisible);
        Run.Tap(Heart);
        Run.Wait(2);

        Assert.Equal(1, Owned(HeartId));
        Assert.False(CustomerUtils.IsInLeavingState(seated));
        Assert.True(EntityHappinessUtils.GetHappinessPercentForCustomer(seated, Game, 0) > 20);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void With_none_left_two_taps_buy_one_and_use_it_and_it_is_paid_once(bool quits)
    {
        EnterWithHearts();
        var pearls = Pearls;
        SeatSomebody();
        // The player has two hearts: the first round must leave one, the second none.
        for (var left = 1; left >= 0; left--)
            Use(left);
        Assert.Equal(PurchasableState.ReadyToRefill, Button);
        Picture("boost-to-buy");

        // A single tap changes nothing.
        Run.Tap(Heart);
        Run.Wait(0.2);
        // The first tap only asks; the price is paid by a later one.
        Assert.Equal(PurchasableState.ReadyToPurchase, Button);
        Picture("boost-again");
        // It still asks after a click elsewhere.
        Run.Tap("table_1");
        Run.Wait(9);
        Assert.True(Run.Sees("Tap again"));
        // Twelve seconds after the tap the question has lapsed, and no pearls are gone.
        Run.Wait(3);
        Assert.Equal((PurchasableState.ReadyToRefill, pearls), (Button, Pearls));

        // Nor do two quick ones.
        Run.Tap(Heart);
        Run.Wait(0.2);
        // Comes too soon after the first tap to be taken as an answer, which guards against a
        // double click.
        Run.Tap(Heart);
        Run.Wait(0.5);
        Assert.Equal((PurchasableState.ReadyToPurchase, pearls), (Button, Pearls));

        // The button is still asking, so the single tap in Use buys a heart and uses it at once.
        // That is why none is left although one was bought.
        Use(left: 0);
        Assert.Equal(pearls - 2, Pearls);

        // However the shift ends, the price must have been paid once and the heart must be gone.
        if (quits)
        {
            Run.Press(Key.Escape);
            Run.AwaitScene("LevelPauseMenu");
            Run.Tap("Quit");
            Run.Tap("LevelQuitConfirm/Quit");
            Run.AwaitScene("VenueStore", 60);
        }
        else
        {
            FinishShift();
        }
        Assert.Equal((pearls - 2, 0), (Pearls, Owned(HeartId)));
        Run.Restart();
        Run.StartInTown();
        Assert.Equal((pearls - 2, 0), (Pearls, Owned(HeartId)));

        void Use(int left)
        {
            // With all at 50 there is room to cheer up, and the check for more than 60 can tell
            // the effect.
            foreach (var meter in Meters)
                meter.ReplaceHappiness(50, meter.happiness.isVisible);
            // The button needs a moment to notice the unhappy guests; a tap before that would find
            // no target.
            Run.Until(() => Button is not (PurchasableState.NoTarget or PurchasableState.NotifyNoTarget));
            Run.Tap(Heart);
            Run.Wait(1.5);
            Assert.Equal(left, Owned(HeartId));
            Assert.All(Meters, static meter => Assert.True(meter.happiness.currentPercent > 60));
        }
    }

    [Fact]
    public void Who_has_none_left_buys_one_before_the_shift_and_it_is_chosen()
    {
        Options = Options with { Player = "1-1-8" };
        Run.StartInTown();
        UseUp(1);
        var pearls = Pearls;
        Run.Tap("PlayButton/Play");
        Run.Tap("Boost_Item_1_Slot");
        // Remembered now, because the window with the reward will lie over the slot when it is
        // tapped.
        var next = Run.PlaceOf(Run.Await("Boost_Item_2_Slot"));
        Run.Tap("Buy");
        Run.AwaitScene("RewardsModal");
        Run.Tap(next);
        Run.AwaitScene("LevelIntro");
        Run.Wait(0.5);

        Assert.Equal((1, pearls - 2), (Owned(1), Pearls));
        // The tap on the second slot's place has chosen that boost too. Sorting makes the order of
        // choice irrelevant.
        Assert.Equal([1, 2], Player.BoostConsumer.SelectedItems.Order());
    }

    /// <summary>In the supper club, the button that starts the shift is right behind the price.</summary>
    [Theory]
    [InlineData(0.05)]
    [InlineData(0.2)]
    [InlineData(0.4)]
    public void A_double_click_on_the_price_buys_one_boost_and_starts_no_shift(double delay)
    {
        Options = Options with { Player = "all" };
        Stop.Find("VVEEventLevelSelectModal")!.Open(Run);
        UseUp(2);
        var window = Run.TopScene;
        var slot = Runtime.Scenes.FindAll<BoostPackageSlot>().Find(static slot => slot.m_Purchasable.Item?.refId == 2)!;
        Run.Tap(slot.m_Button.SceneObject);
        Run.Await("Buy");
        // The window may still be moving. The place is read after that, so that both clicks hit
        // the same spot.
        Run.Settle();
        var price = Run.PlaceOf(Run.Await("Buy"));
        Run.Tap(price);
        Run.Wait(delay);
        Run.Tap(price);
        Run.Wait(3);
        // One bought and the same window on top: the second click has neither paid again nor
        // reached the button behind.
        Assert.Equal((1, window), (Owned(2), Run.TopScene));
    }

    [Fact]
    public void The_end_of_the_chapter_brings_free_shifts_for_half_an_hour()
    {
        Options = Options with { Player = "1-1-10" };
        Run.StartInTown();
        // Each call runs only if the one before it succeeded, so a failure stops the chain there.
        Assert.True(Run.ShowLevel(10) && Run.StartLevel(10) && Run.FinishLevel());
        Run.Await("FreeShiftsCounter");
        Assert.Equal("0", GetPrice());
        Run.Restart();
        Run.StartInTown();
        Assert.Equal("0", GetPrice());

        // 1860 seconds are 31 minutes, one more than the free half hour.
        Run.Restart(secondsLater: 1860);
        Run.StartInTown();

        Assert.False(Run.Sees("FreeShiftsCounter"));
        Assert.Equal("5", GetPrice());

        string GetPrice()
        {
            Run.Tap("PlayButton/Play");
            Run.AwaitScene("LevelIntro");
            var energy = IconUtils.FormatInlineIconTag("energy");
            // The price follows the energy icon in the same text. Cutting off the tag and the
            // spaces leaves just the number.
            return Run.Texts().First(text => text.StartsWith(energy, StringComparison.Ordinal))[energy.Length..].Trim();
        }
    }

    private static int Owned(int boost) => Player.GetQuantity(AwardableItemType.Boost, boost);

    private void UseUp(int boost)
    {
        // Each finished shift uses up one boost, and none is played if there is none to begin
        // with.
        while (Owned(boost) > 0)
            Assert.True(Run.StartLevel(new LevelPath(1, 1, 6), boost) && Run.FinishLevel());
    }

    private void EnterWithHearts()
    {
        Options = Options with { Player = "1-1-9" };
        Run.StartInTown();
        Run.EnterLevel(9);
        Run.BeginShift();
        // Taps would come too early while the level is still starting or paused.
        Run.Until(() => Game.isLevelStarted && !Game.isPaused);
    }

    private void FinishShift()
    {
        // Ends the shift without coins, then clicks through the outro, so the caller can read the
        // final balances.
        GameRun.StopShift(coins: 0);
        Run.AwaitScene("LevelOutro", 60);
        Run.GoThroughOutro();
    }

    private void SeatSomebody()
    {
        // Needs a running shift and a free table_1. It returns when any party sits, which may be
        // one that was seated before.
        Run.Until(() => CustomerUtils.GetMovableCustomer(Parties) is not null, 20);
        Run.Tap("table_1");
        Run.Until(() => Array.Exists(Parties, CustomerUtils.IsInSeatedState));
    }
}
