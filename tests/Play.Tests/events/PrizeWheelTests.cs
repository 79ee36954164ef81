/*
 * Spins the uncommon wheel, wins and buys spins, and checks its introduction, its odds, its
 * pictures and the shop's balance. Most paths begin in town and reach the wheels through the dock,
 * with GoToWheel going on to the wheel itself and OpenWheels stopping at the cards. The prize is
 * settled before the wheel turns, which lets NextPrize read it ahead of the swipe. Wheel 6 is the
 * uncommon one throughout.
 */
using System.Numerics;
using Marrowick.Driver;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests the prize wheels on the meadow.</summary>
public sealed class PrizeWheelTests : PlayTest
{
    [Fact]
    public void A_spin_that_is_broken_off_is_still_there_and_brings_the_same()
    {
        Options = Options with { Player = "pizzeria" };
        GoToWheel();
        var drawn = NextPrize();
        // Draws an arc around the wheel's centre from 90 − 70 = 20 to 90 + 70 = 160 degrees, which
        // is counterclockwise.
        Swipe(70);
        Run.Wait(2);
        Picture("wheel-turns");
        Assert.False(Run.Sees("icon-close"));

        // Breaks the spin off after 2 seconds, before its prize is shown. The same prize must then
        // still be waiting.
        Run.Restart();
        GoToWheel();
        Assert.Equal(drawn, NextPrize());
        var before = Player.GetCurrencyBalance(1);
        // A negative angle swaps the ends of the arc, from 160 to 20 degrees, so this spin goes
        // clockwise and must bring the same prize.
        Swipe(-70);
        Run.AwaitScene("GGWRewardModal", 30);
        Run.Settle();
        Picture("wheel-prize");
        if (drawn.type == AwardableItemType.Currency)
            Assert.Equal(before + drawn.quantity, Player.GetCurrencyBalance(drawn.refId));
        // The amount is written out only for more than one: 3 gives x3, while a single item must
        // have no x1.
        Assert.Equal(drawn.quantity > 1, Run.Texts().Contains($"x{drawn.quantity}"));
        Assert.Equal(0, GGWUtils.GetGGWWheelSpinsForId(6));

        Run.Press(Engine.Key.Escape);
        Run.AwaitScene("GGWCardsView");
        Run.Tap("Buy uncommon");
        Run.Tap("GenericConfirmation/Yes");
        // It spins by itself.
        Run.AwaitScene("GGWRewardModal", 30);
        // The count is zero again because the bought spin has been used up without a swipe.
        Assert.Equal(0, GGWUtils.GetGGWWheelSpinsForId(6));
    }

    [Fact]
    public void Nell_leads_to_the_first_spin()
    {
        AwaitIntroduction();
        Assert.False(GGWUtils.IsGGWIntroTutorialCompleted());
        Run.Tap("To the wheels");
        new Pupil(Run).Follow("kGGWEvent");
        Assert.Equal("GGWUncommonWheel", Run.TopScene);
        Picture("wheel-tutorial");
        // It spins by itself.
        Run.AwaitScene("GGWRewardModal", 30);
    }

    [Fact]
    public void Who_closes_their_introduction_stays_in_town()
    {
        // Closing the window must also mark the introduction as completed, which the wait below
        // checks.
        AwaitIntroduction();
        Run.Press(Engine.Key.Escape);
        Run.Until(GGWUtils.IsGGWIntroTutorialCompleted);
        Run.Wait(2);
        Assert.Equal("Map", Run.TopScene);
    }

    [Fact]
    public void Slots_with_the_same_prize_are_one_line_of_its_odds()
    {
        var stop = Stop.Find("GGWUncommonWheelInfoModal")!;
        Options = Options with { Player = stop.Player };
        stop.Open(Run);
        // Several slots hold this prize, so one line for each would repeat the text and make
        // Single fail.
        Assert.Single(Run.Texts(), "20 × Sea glass");
        Assert.Contains("27%", Run.Texts());
    }

    [Fact]
    public void Its_prizes_are_seen_also_when_town_has_shown_no_goods()
    {
        Options = Options with { Player = "pizzeria" };
        Run.StartInTown();
        Run.Wait(2);
        // Throws out the bundle that town has loaded, so the wheel has to fetch its pictures
        // itself.
        DLCController.Instance.BundleQueue.ForceClose("bundle_packages", unloadAllAssets: true);
        Run.TapInDock("Wheels/icon-wheel");
        Run.Tap("Play uncommon");
        Run.Until(static () => Engine.Runtime.Scenes.Find<GGWheelUI>() != null, 30, "the wheel");
        // Looks at the wheel just after it exists and while the transition still covers it. The
        // slots must be numbered by then, but their pictures may come later.
        Run.Step(2);
        Assert.True(SceneManager.Instance.IsTransitioning);
        Assert.All(Engine.Runtime.Scenes.FindAll<GGWSlotUI>(), static slot => Assert.True(slot.slotNum > 0));
        Run.AwaitScene("GGWUncommonWheel");
        Run.Until(
            () => Engine.Runtime.Scenes.FindAll<GGWSlotUI>().TrueForAll(slot => slot.m_SlotRewardImage.Sprite != null),
            what: "the pictures of all prizes");
    }

    [Fact]
    public void A_won_spin_of_the_wheel_that_sells_none_is_used_on_its_card()
    {
        const int purple = 4;
        OpenWheels();
        // The button may exist only while a spin is owned, so its absence is checked before one is
        // given.
        Assert.False(Run.Sees("Won spin"));

        Player.AddRewardsToInventory([new ItemQuantity(AwardableItemType.GachaWheelSpin, purple, 1)]);
        Run.Step(2);
        Picture("wheel-won-spin");
        Run.Tap("Won spin");
        Run.AwaitScene("GGWEpicWheel");
    }

    [Fact]
    public void The_shop_shows_the_balance_also_when_it_opens_from_a_prize()
    {
        OpenWheels();
        // Searches wheel 6 for a reward whose first item is a reward pool, as the view opened
        // below needs such a prize.
        var glass = GGWUtils.GetGGWheelOfId(6)!.ggwSlots.Select(slot => GGWUtils.GetGGWRewardOfId(slot.ggwRewardId))
            .First(static reward => GGWUtils.GetFirstItem(reward)!.type == AwardableItemType.RewardPool);
        // Changes the balance just before the view opens. The expected text is taken from the
        // balance itself, so the test does not depend on how much the player had.
        GGWUtils.RewardTokensRewarded(1, 7);
        GGWCardsView.Close(() => GGWRewardsView.Open(glass));
        Run.AwaitScene("GGWRewardsView");
        Run.Settle();
        Assert.Contains(StringUtils.FormatNumber(GGWUtils.GetGGWTokensForType(1)), Run.Texts());
        Assert.DoesNotContain("25", Run.Texts());
    }

    private void OpenWheels()
    {
        Options = Options with { Player = "pizzeria" };
        Run.StartInTown();
        Run.Wait(2);
        Run.TapInDock("Wheels/icon-wheel");
        Run.AwaitScene("GGWCardsView");
        Run.Settle();
    }

    /// <summary>
    /// Goes from the wheel to its winning slot, to that slot's reward and to the reward's first
    /// item. It only reads, so it can be called before and after a restart to compare the two.
    /// </summary>
    private static ItemQuantity NextPrize()
    {
        var wheel = GGWUtils.GetGGWheelOfId(6)!;
        return GGWUtils.GetFirstItem(GGWUtils.GetGGWRewardOfId(wheel.GetSlot(wheel.winnerSlotNum)!.ggwRewardId))!;
    }

    /// <param name="degrees">To both sides of the top, counterclockwise.</param>
    private void Swipe(float degrees) => Run.Circle(Run.PlaceOf(Vector3.Zero), 200, 90 - degrees, 90 + degrees);

    private void GoToWheel()
    {
        Run.StartInTown();
        Run.Wait(2);
        SpinUncommon();
    }

    private void SpinUncommon()
    {
        Run.TapInDock("Wheels/icon-wheel");
        Run.Tap("Play uncommon");
        Run.AwaitScene("GGWUncommonWheel");
        Run.Settle();
    }

    /// <summary>
    /// Starts with the Play button instead of StartInTown, so that the introduction can open by
    /// itself, and returns once it has settled.
    /// </summary>
    private void AwaitIntroduction()
    {
        Options = Options with { Player = "2-2-1", HasTutorials = true };
        Run.Start();
        Run.Tap("Play");
        Run.AwaitScene("GGWIntroModal", 60);
        Run.Settle();
    }
}
