/*
 * Plays two levels of the trial "kitchen" and checks what its special stations, guests and shelf
 * of gadgets do. The first test follows a guest who is served without Nell and then taps the
 * gadgets one after another, waiting for the effect of each. The second has soup cooked in a
 * stack, lets a Waiter run the shift until guests are ready to dance, and starts the music. Both
 * poll the entity groups, which are read anew at each look.
 */
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests the trial "kitchen", with everything that no venue uses yet.</summary>
public sealed class KitchenShelfTests : PlayTest
{
    private static GameContext Game => Contexts.sharedInstance.game;

    [Fact]
    public void Dishes_serve_themselves_and_each_thing_on_the_shelf_does_its_work()
    {
        Options = Options with { Trial = "kitchen" };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(1, 901, 1));
        Run.BeginShift();
        Run.Until(() => CustomerUtils.GetMovableCustomer(Parties()) is not null, 20);
        Assert.True(Run.Sees("trolley_1"));
        Assert.All(Parties().Where(CustomerUtils.Present), static party =>
            Assert.True(EntityHappinessUtils.GetHappinessPercentForCustomer(party, Game, 0) >= 100));

        // The schedule seats the guest and sends Nell for a coffee.
        Run.Tap("Tap");
        Run.Until(() => Array.Exists(Parties(), CustomerUtils.IsInSeatedState), 3);
        Run.Until(() => Array.Exists(Parties(), IsWaiting), 20, "an order");
        // The dish has to fly to the guest, and the next wait expects him to eat without a tap on
        // the pass or the table.
        Run.Until(() => Game.GetGroup(GameMatcher.Fling).Count > 0, 1, "a dish that flies");
        Run.Until(() => Array.Exists(Parties(), CustomerUtils.IsInProcessingState), 3, "a guest who eats");

        var kitchen = Run.Host.Scenes.FindAll<GalleryKitchen>().Single();
        Run.Tap("Refill");
        Run.Tap("Ask/Yes");
        Assert.True(kitchen.WantsRefill);
        Run.Tap("Path");
        Run.Wait(0.2);
        Assert.NotEmpty(kitchen.m_Path.lineRenderer!.Points);
        Run.Tap("Fly");
        Run.Until(() => Run.Sees("Flying"));

        Run.Tap("Say");
        Run.Until(() => Run.Sees("Speaker/Words"), 1, "a bubble");

        // Nell stands behind the shelf to reach the dish.
        Run.Tap("Tapped");
        // The avatar must come to the waypoint behind the floor of the shelf, which is compared by
        // distance because she need not stop on the exact point.
        var (nell, behind) = (Run.Find("avatar")!.Transform, kitchen.SceneObject.FindChild("Floor")!.FindChild("Waypoint")!);
        Run.Until(
            () => (nell.Position - behind.Transform.Position).Length() < 0.1f, 8, "Nell, who comes to the shelf");
        // The shelf must block the grid that Nell walks on, or she would take her way straight
        // through it.
        var grid = NavGrid.FindClosestGrid(nell.Position)!;
        Assert.True(grid.IsGridPointBlocked(
            grid.GetGridCoordForWorldPos(kitchen.m_Floor!.Transform.Position), NavGrid.kAllLayers));

        var camera = Runtime.Drawing.MainCamera!;
        // Kept from before the shake. The camera must leave this position and later be back at
        // exactly the same one, without drift.
        var place = camera.Transform.Position;
        Run.Tap("Shake");
        Run.Until(() => camera.Transform.Position != place, 1);
        Run.Wait(1.5);
        Assert.Equal(place, camera.Transform.Position);
        Run.Until(
            () => GameEntityLink.GetLinkedEntity(kitchen.m_Timed) is { hasCountdown: true }, 1, "a countdown that restarts");
        Picture("kitchen-shelf");

        static bool IsWaiting(GameEntity party) => CustomerUtils.IsWaitingForRequest(party);
    }

    [Fact]
    public void Guests_dance_when_Nell_starts_the_music_and_the_cook_makes_soup_by_the_tray()
    {
        Options = Options with { Trial = "kitchen" };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(1, 902, 1));
        Run.BeginShift();
        Run.Wait(5);
        Run.Tap("v1_order_stand");
        Run.Until(() => Run.Sees("v1_order_stand/Lamp"), 5, "the lamp of a station that is being filled");
        // Two soups must be one entity with an amount of 2. The next check adds that they take up
        // a single place.
        Run.Until(() => Soup() is { supplyStackable.amount: 2 }, 20, "two soups in one place of the pass");
        Assert.Single(Places());
        Picture("kitchen-stack");
        Run.Tap("pass_1");
        // One tap has to clear the whole stack: no place holds soup any more.
        Run.Until(() => !Places().Any(), 5, "one in each hand");

        var waiter = new Waiter(Run, Pace.Slow);
        // Lets the slow waiter work for at most 120 rounds of 0.5, which is 60, and stops as soon
        // as a guest is in the activity. Running out is not reported here but by the wait for a
        // dancer.
        for (var i = 0; i < 120 && !Array.Exists(Parties(), CustomerActivityUtils.InActivityState); i++)
            waiter.Work(0.5);
        Run.Tap("v1_dance_floor");
        // The state alone is not enough: the countdown shows that the dance is running.
        Run.Until(
            () => Array.Exists(Parties(), party => CustomerUtils.HasCustomerState(party, CustomerState.NightclubActivity)
                && party.hasCountdown),
            6, "somebody who dances");
        Picture("kitchen-dance");
        Run.Until(() => !Array.Exists(Parties(), CustomerActivityUtils.InActivityState), 8, "the end of the dance");

        // Counts a place by the supply id of what lies on it, so a stack of two gives one place.
        static IEnumerable<GameEntity> Places() => Game.GetGroup(GameMatcher.SupplyStation).GetEntities()
            .Where(place => EntitySupplyUtils.GetSupplyId(ContainerUtils.GetOccupant(place, Game)) == 106);
        static GameEntity? Soup() => ContainerUtils.GetOccupant(Places().FirstOrDefault(), Game);
    }

    private static GameEntity[] Parties() => Game.GetGroup(GameMatcher.CustomerState).GetEntities();
}
