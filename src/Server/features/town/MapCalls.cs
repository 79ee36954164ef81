/*
 * Handles the game's requests to buy, show and finish looks in town. Change shows an owned look
 * for free; otherwise it checks the lock, takes the price and may start construction, which a
 * nonzero BuildEnd marks. Time alone does not finish construction: Accelerate or Acknowledge has
 * to be called, and both go through EndBuild. Each answer is made after the changes, so it carries
 * the new state of the place.
 */
namespace Marrowick.Server;

/// <summary>Calls to build and change places in town.</summary>
internal static class MapCalls
{
    private const int MillisecondsPerSecond = 1000;

    /// <summary>Milliseconds by which the game's clock may be ahead.</summary>
    private const int Grace = 2 * MillisecondsPerSecond;

    /// <summary>Changes the look of a place. Buys it first if the player does not own it.</summary>
    [Call("game/player/map")]
    public static GroupAnswer Change(Turn turn, ItemRequest request)
    {
        var group = FindGroup(turn, request.MapGroupId);
        var item = group.Find(request.MapItemId)
            ?? throw new RefusedException($"place {group.Id} has no look {request.MapItemId}");
        if (group.Server.IsBuiltByStory)
            throw new RefusedException($"place {group.Id} is built by the story");
        // A double tap repeats the request for what is already being built.
        if (Places.Find(turn, group) is { IsBuilding: true } unfinished && unfinished.Shown != item.Id)
            throw new RefusedException($"place {group.Id} is being built");
        // The default look is the place before anything is built, so only places of the town hall
        // can go back to it.
        if (item.IsDefault && !group.Server.IsOfTownHall)
            throw new RefusedException($"place {group.Id} cannot be torn down");

        if (Places.Owns(turn, group, item.Id))
        {
            // No price, lock or season is checked here, so an owned look stays available after its
            // time has passed. Own leaves the build times alone, so a repeated request does not
            // restart construction.
            Places.Own(turn, group, item.Id, shows: true);
            return Answer(turn, group, []);
        }
        if (!Places.IsUnlocked(turn, group, item))
            throw new RefusedException($"look {item.Id} is locked");
        // This and the price have to be read before Own, which changes the shown look and so ends
        // the state that both depend on.
        var isFirst = Places.IsDefault(turn, group);
        var cost = Places.CostOf(turn, group, item);
        turn.Pay(cost);
        var place = Places.Own(turn, group, item.Id, shows: true);
        if (isFirst && group.FirstTimeBuildSeconds > 0)
        {
            var duration = group.FirstTimeBuildSeconds * MillisecondsPerSecond;
            (place.BuildStart, place.BuildEnd) = (turn.Now, turn.Now + duration);
        }
        turn.Tell(new LookBought(group.Id, item.Id));
        // A place without construction is finished at once. Otherwise EndBuild sends this news
        // later, so listeners hear of it once per construction.
        if (!place.IsBuilding)
            turn.Tell(new PlaceBuilt(group.Id));
        return Answer(turn, group, cost);
    }

    /// <summary>Finishes construction for a price; free if the time has just run out.</summary>
    [Call("game/player/map/accelerate")]
    public static GroupAnswer Accelerate(Turn turn, GroupRequest request)
    {
        var group = FindGroup(turn, request.MapGroupId);
        if (Places.Find(turn, group) is not { IsBuilding: true } place)
            return Answer(turn, group, []);
        // The price does not shrink with the time left: it is due in full until BuildEnd and
        // nothing from then on.
        var cost = turn.Now < place.BuildEnd ? group.BuildAccelerateCost : [];
        turn.Pay(cost);
        return EndBuild(turn, group, place, cost);
    }

    /// <summary>Records that the player has seen the finished building.</summary>
    [Call("game/player/map/acknowledge")]
    public static GroupAnswer Acknowledge(Turn turn, GroupRequest request)
    {
        var group = FindGroup(turn, request.MapGroupId);
        if (Places.Find(turn, group) is not { IsBuilding: true } place)
            return Answer(turn, group, []);
        // With a BuildEnd of 100000, calls are accepted from 98000.
        if (turn.Now < place.BuildEnd - Grace)
            throw new RefusedException($"place {group.Id} is not ready");
        return EndBuild(turn, group, place, []);
    }

    private static GroupAnswer EndBuild(Turn turn, MapTable.Group group, MapState.Place place, ItemQuantity[] cost)
    {
        // Clearing the times makes IsBuilding false, so a repeated call returns early and tells
        // nobody again.
        place.EndBuild();
        turn.Tell(new PlaceBuilt(group.Id));
        return Answer(turn, group, cost);
    }

    private static MapTable.Group FindGroup(Turn turn, int id) =>
        turn.Rules.Get<MapTable>().Find(id) ?? throw new RefusedException($"there is no place {id}");

    private static GroupAnswer Answer(Turn turn, MapTable.Group group, ItemQuantity[] cost) =>
        new(cost, Places.Describe(turn, group));

    internal sealed record GroupRequest(int MapGroupId);

    internal sealed record ItemRequest(int MapGroupId, int MapItemId);

    internal sealed record GroupAnswer(ItemQuantity[] Costs, PlaceAnswer MapState);
}
