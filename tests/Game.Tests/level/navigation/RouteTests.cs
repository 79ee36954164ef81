/*
 * Tests the route of a walker from queued stops to arrival, and the choice of waypoints around it.
 * The constructor lays a grid whose column 4 is walled, starts the navigation systems and puts an
 * attendant at the origin. Most tests place stops with At, hand them over with Queue, and step the
 * systems until visits, marks and position can be compared. A step moves her by 0.1 at speed 3, so
 * distances translate directly into numbers of steps.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class RouteTests : LevelTest
{
    private readonly NavGrid m_Grid;
    private readonly GameEntity m_Walker;

    public RouteTests()
    {
        // Column 4 is blocked in all rows, so nothing at x = 5 can be reached from the walker's
        // side.
        m_Grid = Floor.Lay("....#./....#./....#.");
        Template(DestinationUtils.CheckMarkAsset);
        Run(
            new DeltaTimeSystem(Contexts), new NavigationSystems_DinerHotel(Contexts),
            new UpdateSceneTransformSystem(Contexts));
        m_Walker = At("walker", 0, 0);
        m_Walker.isAttendant = true;
        m_Walker.AddPathFollowSpeed(3);
        m_Walker.AddNavGridAgent(null, NavGrid.kAllLayers);
    }

    /// <summary>
    /// Taken from the scene node, so it is current only after a step has updated the nodes.
    /// </summary>
    private Vector2 Here => m_Walker.view.gameObject!.Transform.Position.AsVector2();

    [Fact]
    public void Stops_are_visited_in_order_and_only_the_last_one_completes_the_walk()
    {
        var (first, second) = (At("first", 3, 0), At("second", 3, 2));
        var completed = new List<int>();
        m_Walker.AddPathFollowComplete(completed.Add);
        Queue(first, second);

        // 3 units at 0.1 per step take 30 steps, so the stop is still unvisited after 29.
        Step(29);
        Assert.False(first.hasVisited);
        Step();
        Assert.Equal((m_Walker.id.value, false), (first.visited.visitorId, second.hasVisited));
        Assert.Empty(completed);

        // The doubled speed covers the 2 units up to the second stop in 10 steps. Without it she
        // would be only halfway.
        m_Walker.AddPathSpeedMultiplier(2);
        Step(10);
        Assert.Equal([second.id.value], completed);
        Assert.Equal((new Vector2(3, 2), Vector2.UnitY), (Here, m_Walker.direction2D.direction2D));
        Assert.False(m_Walker.hasRoute || m_Walker.hasPath2DMotion || second.hasCheckedCountInQueue);
    }

    [Fact]
    public void A_stop_that_cannot_be_reached_is_given_up_for_the_next()
    {
        var (walledIn, open) = (At("walled in", 5, 0), At("open", 1, 0));
        Queue(walledIn, open);

        Wait(1);

        // Giving up a stop also removes its check mark, although it was never visited.
        Assert.Equal((false, false, true), (walledIn.hasVisited, walledIn.hasCheckedCountInQueue, open.hasVisited));
    }

    [Fact]
    public void Who_stands_there_already_arrives_at_once_and_keeps_her_direction()
    {
        m_Walker.AddDirection2D(-Vector2.UnitX);
        var here = At("here", 0, 0);
        Queue(here);

        Step();

        Assert.Equal((true, -Vector2.UnitX), (here.hasVisited, m_Walker.direction2D.direction2D));
    }

    /// <summary>
    /// On the diagonal to (2, 2) x and y stay equal. Replanning towards the later stop in mid-walk
    /// would break that.
    /// </summary>
    [Fact]
    public void A_further_stop_does_not_disturb_the_walk_that_is_going_on()
    {
        Queue(At("corner", 2, 2));
        Step(7);

        Queue(At("later", 0, 2));
        Step();

        Assert.Equal(Here.X, Here.Y, 0.001f);
    }

    [Fact]
    public void A_new_route_takes_the_marks_of_the_old_one_away()
    {
        var (table, door) = (At("table", 3, 0), At("door", 0, 2));
        Queue(table, table, table, table, table, table);
        // Of six requests only five are kept, so the queue is limited to 5 stops even when they
        // are the same entity.
        Assert.Equal(5, m_Walker.route.destinationInfos.Count);

        DestinationUtils.ReplaceQueue(m_Walker, door.id.value, Game);
        Wait(2);

        Assert.Equal((false, false, true), (table.hasCheckedCountInQueue, table.hasVisited, door.hasVisited));
    }

    /// <summary>
    /// The 10 steps before the pause bring her to x = 1, and the countdown keeps her there.
    /// </summary>
    [Fact]
    public void A_walker_who_is_held_goes_on_from_where_she_stood()
    {
        Queue(At("end", 3, 0));
        Step(10);
        LevelPauseUtils.PausePathing(m_Walker);
        m_Walker.isResumePathingAfterCountdown = true;
        m_Walker.AddCountdown(1);

        Step(10);
        Assert.Equal(1, Here.X, 0.001f);
        m_Walker.RemoveCountdown();
        // 11 steps move her by only 1 unit, since one of them is spent on resuming.
        Step(11);

        Assert.Equal(2, Here.X, 0.001f);
    }

    /// <summary>
    /// The room is queued twice, so dropping has to work for several stops in a row and clear their
    /// marks too. The table is 1 unit away, reached in a third of a second.
    /// </summary>
    [Fact]
    public void Stops_at_which_there_is_nothing_to_do_are_dropped()
    {
        var (room, table) = (At("room", 3, 0), At("table", 1, 0));
        room.AddComponent(GameComponentsLookup.CustomerStation, new CustomerStationComponent());
        room.isRoomStyleStation = true;
        Queue(room, room, table);

        Wait(0.5f);

        Assert.Equal((false, false, true), (room.hasVisited, room.hasCheckedCountInQueue, table.hasVisited));
    }

    /// <summary>
    /// The walker is an attendant, so a flag against customers does not rule the near waypoint out,
    /// while one against players does. If blocking leaves no free waypoint at all, as with 4
    /// columns, the nearest usable one is chosen after all.
    /// </summary>
    [Theory]
    [InlineData(WaypointFlags.None, 0, 1)]
    [InlineData(WaypointFlags.PlayerUnusable, 0, 3)]
    [InlineData(WaypointFlags.CustomerUnusable, 0, 1)]
    [InlineData(WaypointFlags.None, 1, 3)]
    [InlineData(WaypointFlags.None, 4, 1)]
    public void The_nearest_waypoint_is_chosen_that_she_may_use_and_that_is_free_if_any_is(
        WaypointFlags nearFlags, int blockedColumns, float chosenX)
    {
        var table = Place("table");
        At("near", 1, 0, table).AddWaypoint2D(nearFlags);
        At("far", 3, 0, table).AddWaypoint2D(WaypointFlags.None);
        m_Grid.BlockLayersForGridArea(1, new NavGridArea(1, 0, blockedColumns, 1));
        Step();

        Assert.Equal(chosenX, GameTransformUtils.GetWorldPosition(DestinationUtils.PickWaypoint(m_Walker, table)!).x);
    }

    /// <summary>
    /// One entity stands in the area before it exists, one arrives later, and both get its
    /// waypoints. The one at x = 3 is outside the collider and keeps null.
    /// </summary>
    [Fact]
    public void An_area_lends_its_waypoints_to_what_stands_in_it_whichever_comes_first()
    {
        var (before, outside) = (At("before", 1, 1), At("outside", 3, 1));
        before.AddNavigable(null);
        outside.AddNavigable(null);
        Step();
        var area = At("area", 1, 1);
        GameEntity[] waypoints = [At("waypoint", 0, 1)];
        area.AddCollider2DWaypointGroup(
            [new() { collider = area.view.gameObject!.AddComponent<BoxCollider>(), waypoints = waypoints }]);
        Step();
        var after = At("after", 1, 1);
        after.AddNavigable(null);
        Step();

        Assert.Equal(
            [waypoints, waypoints, null], new[] { before, after, outside }.Select(e => e.navigable.waypointEntities));
    }

    /// <summary>
    /// The guests start in places 1 and 2 behind an empty place 0, and move to 0 and 1 in the same
    /// order. With a capacity of 3 that leaves 1 place empty, and the fourth place lies beyond the
    /// capacity and is hidden.
    /// </summary>
    [Fact]
    public void All_behind_a_gap_in_the_line_move_up_and_spare_places_are_hidden()
    {
        List<GameEntity> places = [.. Enumerable.Range(0, 4).Select(i => At($"place {i}", i, 0))];
        var spare = places[3];
        GameEntity[] guests = [Place("a", places[1]), Place("b", places[2])];

        var empty = new DestinationQueue(Game) { Capacity = 3 }
            .Fill(places, (place, _) => GameNodeUtils.GetChildren(place, Game));

        Assert.Equal(1, empty);
        Assert.Equal(places.Take(2), guests.Select(guest => GameNodeUtils.GetParent(guest, Game)));
        Assert.False(EntityGameObjectUtils.IsObjectActive(spare));
    }

    /// <summary>
    /// The node position is relative to the parent. The tests that pass one keep it at the origin,
    /// so x and y hold in the world as well.
    /// </summary>
    private static GameEntity At(string name, float x, float y, GameEntity? parent = null)
    {
        var entity = Place(name, parent);
        entity.view.gameObject!.Transform.LocalPosition = new Vector3(x, y, 0);
        GameTransformUtils.SetEntityPosition2d(entity, new Vector2(x, y));
        return entity;
    }

    private void Queue(params GameEntity[] stops)
    {
        foreach (var stop in stops)
            DestinationUtils.AddDestinationEntityToQueue(m_Walker, stop);
    }
}
