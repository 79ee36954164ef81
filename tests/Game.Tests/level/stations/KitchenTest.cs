/*
 * Sets up a small venue from table rows written as text, selects its first level and places a
 * waitress whose two hands are container slots. Derived tests register the systems they need with
 * Run, build stations with StationOf, put supplies into slots with Fill or Carry, and trigger the
 * systems with Visit. Held and WasDenied then read the outcome from the entities. The ids, recipes
 * and times in the rows are shared, so a change to one row can shift expected values in several
 * test classes.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>Base class of tests in a venue with a few dishes and stations, and a waitress with two hands.</summary>
public abstract class KitchenTest : LevelTest
{
    protected const int Coffee = 1, Bun = 2, Patty = 3, Cheese = 4, Toast = 5, Soup = 6;
    protected const int Burger = 7, Cheeseburger = 8, Menu = 9, Key = 10, Upside = 11, Stew = 12;
    protected const int Machine = 21, Griddle = 22, Oven = 23, Lobby = 24, Suite = 25, Kiln = 26;

    protected KitchenTest()
    {
        // Levels are written venue.chapter.level. The chapters list three stations and three
        // supplies, so Lobby, Suite and Kiln have a config but belong to no chapter; tests of
        // availability and of output choice depend on that.
        Town.Build("1.1.1 1.1.2 1.2.1 1.2.4 1.2.5 1.3.1", Tables,
            $"'stationIds':[{Machine},{Griddle},{Oven}], 'supplyIds':[{Coffee},{Toast},{Menu}], "
            + "'fullHouseDelayMultiplier':1.5");
        Town.Play("1.1.1:0");
        LevelSelectionController.Instance.SelectVenueChapterLevelByIds(1, 1, 1);
        Template(AssetInBundle.kSupply);
        Template(AssetInBundle.kSupplyWithPlatePrepared);
        Template(AssetInBundle.kStationTimer);
        Template(AssetInBundle.kParticleOrderLostPath, smoke => smoke.AddComponent<ParticleEmitter>());
        Game.CreateEntity().AddComponent(GameComponentsLookup.LevelStats, new LevelStatsComponent());
        Waitress = Place("Waitress");
        Hands = [Slot(Waitress), Slot(Waitress)];
    }

    protected static StaticConfigController Config => StaticConfigController.Instance;

    protected GameEntity Waitress { get; }

    protected GameEntity[] Hands { get; }

    /// <summary>
    /// The constructor above reads this property, so an override runs before the constructor body
    /// of its own class and must not use anything that is set there.
    /// </summary>
    protected override string Tables =>
        $"'supplies':[{string.Join(',', Supplies)}], 'stations':[{string.Join(',', Stations)}]";

    /// <summary>
    /// Compositions build on one another: Cheeseburger is Burger's parts plus Cheese, Upside has
    /// Burger's parts in reverse order, and Menu contains Burger, itself a composed supply.
    /// </summary>
    private static string[] Supplies =>
    [
        SupplyRow(Coffee), SupplyRow(Bun), SupplyRow(Patty), SupplyRow(Cheese), SupplyRow(Toast),
        SupplyRow(Soup, isHelperOrder: true),
        SupplyRow(Burger, [Bun, Patty]), SupplyRow(Cheeseburger, [Bun, Patty, Cheese]),
        SupplyRow(Menu, [Burger, Soup, Bun]), SupplyRow(Key, isBound: true), SupplyRow(Upside, [Patty, Bun]),
        SupplyRow(Stew, [Soup, Bun], isHelperOrder: true),
    ];

    /// <summary>
    /// Oven has three recipes without ingredients and unlocks at chapter 2, level 5; the others
    /// keep 0 and 0 and so are there from the start. Kiln makes Burger from a Patty and Toast from
    /// nothing, and does not hold its visitor.
    /// </summary>
    private static string[] Stations =>
    [
        StationRow(Machine, $"{{'id':1, 'supplyId':{Coffee}}}"),
        StationRow(Griddle, $"{{'id':1, 'supplyId':{Toast}, 'ingredients':[{Bun}]}}"),
        StationRow(Oven,
            $"{{'id':1, 'supplyId':{Bun}}}, {{'id':2, 'supplyId':{Toast}}}, {{'id':3, 'supplyId':{Patty}}}",
            from: (2, 5)),
        StationRow(Lobby, $"{{'id':1, 'supplyId':{Key}}}"),
        StationRow(Suite, $"{{'id':1, 'supplyId':{Menu}, 'ingredients':[{Key}]}}, "
            + $"{{'id':2, 'supplyId':{Toast}, 'ingredients':[{Bun}]}}"),
        StationRow(Kiln, $"{{'id':1, 'supplyId':{Burger}, 'ingredients':[{Patty}]}}, {{'id':2, 'supplyId':{Toast}}}",
            isHolding: false),
    ];

    /// <summary>
    /// Two calls with the same id give two separate entities with one config, which tests use to
    /// pair stations. The null leaves the output supply unset; a test that needs it must replace
    /// the config component.
    /// </summary>
    protected static GameEntity StationOf(int id)
    {
        var (entity, station) = (Place($"Station {id}"), Config.GetStationById(id)!);
        entity.AddStationConfig(station, station.GetFirstLevel(), null);
        entity.AddStationState(StationState.WaitingForRequest);
        return entity;
    }

    /// <summary>
    /// The slot becomes a child of its owner, which is how Held finds it; slots made first come
    /// first in the result.
    /// </summary>
    protected static GameEntity Slot(GameEntity owner, bool acceptsDropoffs = false)
    {
        var slot = Place("Slot", owner);
        slot.AddContainer(ContainerUtils.kEmpty, [], true, acceptsDropoffs, null);
        return slot;
    }

    /// <param name="supplyId">0 leaves it empty.</param>
    protected static GameEntity? Fill(GameEntity container, int supplyId) =>
        EntitySupplyUtils.SpawnInContainer(container, supplyId, Game, AssetInBundle.kSupply);

    /// <summary>Supply id in each of its containers; 0 for an empty one.</summary>
    protected static int[] Held(GameEntity owner) =>
        [.. ContainerUtils.GetOccupants(owner, Game).Select(held => SupplyUtils.GetConfig(held)?.id ?? 0)];

    /// <summary>
    /// An id given twice makes two separate pending requests.
    /// </summary>
    protected static void Ask(params int[] supplyIds)
    {
        foreach (var id in supplyIds)
        {
            var request = Game.CreateEntity();
            request.AddRequest(RequestState.Pending);
            EntitySupplyUtils.AddSupply(request, id);
        }
    }

    /// <summary>
    /// The first check guards the read, since a station without a notification has no such
    /// component. Any other kind of notification counts as not denied.
    /// </summary>
    protected static bool WasDenied(GameEntity station) =>
        station.hasNotifyStationStatus
        && station.notifyStationStatus.notificationType == StationStatusNotification.ActionDenied;

    /// <summary>
    /// Zip stops at the shorter list, so Carry(Bun) leaves the second hand alone and a third id
    /// would be ignored. An id of 0 spawns nothing, so that hand's pickup tracker is left untouched
    /// too.
    /// </summary>
    protected void Carry(params int[] supplyIds)
    {
        foreach (var (hand, id) in Hands.Zip(supplyIds))
        {
            if (Fill(hand, id) is not null)
                ContainerUtils.UpdatePickupTracker(hand, null);
        }
    }

    /// <summary>
    /// Marks the station as visited directly, without any walking, and runs one step. The systems
    /// under test must be registered before this call.
    /// </summary>
    protected void Visit(GameEntity station)
    {
        station.ReplaceVisited(Waitress.id.value);
        Step();
    }

    /// <summary>
    /// The flags are spelled out because C# would print a bool as "True", which JSON does not
    /// accept. The level 1 payout equals the id, so it differs from supply to supply.
    /// </summary>
    protected static string SupplyRow(int id, int[]? parts = null, bool isHelperOrder = false, bool isBound = false) =>
        $$"""
        {'id':{{id}}, 'locIdName':'supply:{{id}}', 'type':'Food', 'composition':[{{string.Join(',', parts ?? [])}}],
         'isHelperOrder':{{(isHelperOrder ? "true" : "false")}},
         'isBindToCustomerStation':{{(isBound ? "true" : "false")}},
         'cooldownWithoutOrderInSeconds':0, 'isAvailableWithoutOrder':false, 'maxServings':1,
         'orderDelayInMilliseconds':0, 'processingTimeInMilliseconds':0,
         'levels':[{'level':1, 'payout':{{id}}, 'instantCoins':5, 'instantHearts':1}, {'level':2, 'payout':50}]}
        """;

    /// <param name="isHolding">Whether the visitor stays until it is done.</param>
    private static string StationRow(
        int id, string recipes, (int Chapter, int Level) from = default, bool isHolding = true) => $$"""
        {'id':{{id}}, 'locIdName':'station:{{id}}', 'venueId':1, 'recipes':[{{recipes}}],
         'isLockPlayerWhileActive':{{(isHolding ? "true" : "false")}},
         'isAutoStart':false, 'isAllowQueueRecipes':false, 'isBoundToParty':false, 'isRetroactiveUnlock':false,
         'levels':[{'level':1, 'payout':0, 'processingTimeInMilliseconds':1000,
          'destructionTimeInMilliseconds':2000, 'unlockChapterId':{{from.Chapter}},
          'unlockLevelId':{{from.Level}}, 'initialCapacity':1, 'maxCapacity':4, 'taps':1, 'coinMultiplier':1,
          'heartMultiplier':1.5, 'instantCoins':0, 'instantHearts':0, 'numColorMatchesToUnlock':0}]}
        """;
}
