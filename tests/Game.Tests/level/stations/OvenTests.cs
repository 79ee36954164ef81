/*
 * Follows a dish through baking, burning, rescue and fetching on one Kiln station set up as a
 * timed oven. The constructor builds the oven with a processing slot and a timer node, then
 * registers the systems; a visit starts a recipe or fetches what is done. Baked reads the slot,
 * Held reads the hands, and together they show where the dish is.
 */
namespace Marrowick.Game.Tests;

/// <summary>Tests an oven that bakes for one second, and burns its contents two seconds later.</summary>
public sealed class OvenTests : KitchenTest
{
    private readonly GameEntity m_Oven;
    private readonly GameEntity m_Slot;

    public OvenTests()
    {
        Template(AssetInBundle.kSupplyWithPlate);
        Template(AssetInBundle.kStationBurnTimer);
        Template("HandsFullTextAnim", static effect => effect.AddComponent<FlashAnimController>());
        m_Oven = StationOf(Kiln);
        m_Oven.isTimedModStation = true;
        // A burnt Burger becomes Soup through its own entry; anything without an entry, such as
        // Toast, becomes Cheese.
        m_Oven.AddRuinStation(Cheese, [new() { supplyId = Burger, ruinedSupplyId = Soup }], "", "");
        m_Oven.AddGameEntityTags([GameEntityTag.TapToCancelRuinTimer]);
        m_Slot = Place("Slot", m_Oven, GameEntityTag.StationSupplyProcessingSlot);
        Place("Timer", m_Oven, GameEntityTag.CustomStationTimerParent);
        Run(
            new DeltaTimeSystem(Contexts), new CountdownSystem(Contexts), new TapToCancelRuinTimerSystem(Contexts),
            new VisitRuinTimerStationSystem(Contexts), new VisitTimedModStationSystem(Contexts),
            new CancelSupplySlotRuinTimerSystem(Contexts), new StartRuinTimerSystem(Contexts),
            new RuinSupplySystem(Contexts));
    }

    private int Baked => EntitySupplyUtils.GetSupplyId(GameNodeUtils.GetChildren(m_Slot, Game).FirstOrDefault());

    /// <summary>
    /// A carried 0 means empty hands, which selects the recipe without ingredients. The slot shows
    /// the product from the first visit on, while the oven bakes, and the second visit comes too
    /// early and is denied.
    /// </summary>
    [Theory]
    [InlineData(0, Toast, Cheese)]
    [InlineData(Patty, Burger, Soup)]
    public void What_nobody_fetches_burns_to_its_own_kind_of_coal(int carried, int baked, int burnt)
    {
        Carry(carried);
        Visit(m_Oven);
        Visit(m_Oven);
        Assert.True(WasDenied(m_Oven));
        Assert.Equal((baked, StationState.WaitingForRequest), (Baked, m_Oven.stationState.value));

        Wait(1);
        Assert.Equal((baked, StationState.Ruining, true), (Baked, m_Oven.stationState.value, m_Oven.hasRuinTimer));
        Wait(2);

        Assert.Equal((burnt, StationState.Ruined), (Baked, m_Oven.stationState.value));
        Assert.Equal([0, 0], Held(Waitress));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void One_tap_puts_the_fire_out_and_fetches_the_dish_before_anybody_wants_it(bool isFromAfar)
    {
        // The pending request is for Coffee, so nobody wants the Toast and the fetch cannot depend
        // on an order.
        Ask(Coffee);
        Visit(m_Oven);
        Wait(1.5f);

        if (isFromAfar)
        {
            m_Oven.isTapped = true;
            Step();
            Assert.Equal(
                (Toast, StationState.WaitingForRequest, false, true),
                (Baked, m_Oven.stationState.value, m_Oven.hasCountdown, m_Oven.isTapped));
            // Far longer than the 2 seconds a dish takes to burn, so Toast in her hand afterwards
            // proves that the tap ended the timer for good.
            Wait(5);
        }
        Visit(m_Oven);

        Assert.False(m_Oven.hasRuinTimer);
        Assert.Equal([Toast, 0], Held(Waitress));
    }

    [Fact]
    public void A_tap_while_it_bakes_saves_the_dish_too()
    {
        Visit(m_Oven);
        DestinationUtils.TryIncrementCheckedCount(m_Oven);
        // Baking and burning take 1 + 2 seconds, so after 5 the dish would be ruined without the
        // tap.
        Wait(5);
        Assert.Equal((Toast, false), (Baked, m_Oven.hasRuinTimer));
    }

    [Theory]
    [InlineData(Patty, true, new[] { Toast, Coffee }, Burger)]
    [InlineData(Cheese, false, new[] { Cheese, Coffee }, Toast)]
    public void With_full_hands_only_a_recipe_that_uses_something_up_makes_room(
        int carried, bool isServed, int[] after, int inOven)
    {
        Visit(m_Oven);
        Wait(1.5f);
        // Hands are filled after the first visit; a Patty carried earlier would have started a
        // Burger. Now the Patty goes into the oven and frees a hand for the Toast, while Cheese
        // fits no recipe and leaves the hands full.
        Carry(carried, Coffee);

        Visit(m_Oven);

        Assert.Equal((!isServed, inOven), (InGameNotificationUtils.GetCurrentNotifications().Length > 0, Baked));
        Assert.Equal(after, Held(Waitress));
    }
}
