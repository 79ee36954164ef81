/*
 * Tests the ride between two floors and the curved floor that things are drawn on. The constructor
 * lays two grids of one row, the upper at y = 5, and joins them at x = 5 by two connectors that
 * lead in opposite directions. Tests queue destinations for the walker, let time pass, and read
 * station states, flat position and drawn depth. The connectors get their station config in each
 * test, since having a level changes the course of the ride.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class LiftTests : KitchenTest
{
    private readonly GameEntity m_Walker;
    private readonly GameEntity m_Below;
    private readonly GameEntity m_Above;

    public LiftTests()
    {
        var (ground, upper) = (Floor.Lay("......"), Floor.Lay("......"));
        upper.Transform.LocalPosition = new Vector3(0, 5, 0);
        Template(DestinationUtils.CheckMarkAsset);
        // The order matters: time is advanced first, and the scene nodes are updated last, so
        // Depth shows the result of the same step.
        Run(
            new DeltaTimeSystem(Contexts), new CountdownSystem(Contexts), new NavigationSystems_DinerHotel(Contexts),
            new UpdateSceneTransformSystem(Contexts));
        m_Walker = At("walker", 0, 0);
        m_Walker.isAttendant = true;
        m_Walker.AddPathFollowSpeed(3);
        m_Walker.AddNavGridAgent(ground, NavGrid.kAllLayers);
        (m_Below, m_Above) = (AddLift("below", 0, ground, upper), AddLift("above", 5, upper, ground));
    }

    /// <summary>
    /// Read from the scene node, because hiding moves only what is drawn.
    /// </summary>
    private float Depth => m_Walker.view.gameObject!.Transform.Position.Z;

    /// <summary>
    /// The ride with a level includes a processing phase and is allowed one second more.
    /// </summary>
    [Theory]
    [InlineData(true, 4.2f)]
    [InlineData(false, 3.2f)]
    public void Who_is_sent_to_another_floor_rides_there_out_of_sight(bool hasLevel, float latest)
    {
        if (hasLevel)
        {
            var station = Config.GetStationById(Machine)!;
            m_Below.AddStationConfig(station, station.GetFirstLevel(), null);
        }
        else
        {
            m_Below.AddStationConfig(null, null, null);
        }
        m_Above.AddStationConfig(null, null, null);
        var (near, room) = (At("near", 2, 0), At("room", 3, 5));
        DestinationUtils.AddDestinationEntityToQueue(m_Walker, near);
        DestinationUtils.AddDestinationEntityToQueue(m_Walker, room);

        // The walker covers 5 units at speed 3 in 1.67 s, passing the near stop at x = 2. At 1.75
        // s the lift has therefore just been requested.
        Wait(1.75f);
        Assert.Equal((true, StationState.Requesting), (near.hasVisited, m_Below.stationState.value));
        Wait(0.3f);
        if (hasLevel)
        {
            // Both ends are busy together, so nobody can call the lift from the other floor during
            // the ride.
            Assert.Equal(
                (StationState.Processing, StationState.Processing),
                (m_Below.stationState.value, m_Above.stationState.value));
            Assert.Equal(ExitNavGridConnectorSystem.kHidingDepth, Depth);
        }
        // 1.75 + 0.3 = 2.05 seconds have already passed, so the total comes to the latest time of
        // the row.
        Wait(latest - 2.05f);

        Assert.True(room.hasVisited);
        Assert.Equal(new Vector2(3, 5), GameTransformUtils.GetWorldPosition2d(m_Walker));
        Assert.Equal((0f, false, false), (Depth, m_Walker.hasRoute, m_Walker.hasWillExitNavGridConnector));
        Assert.Equal(
            (StationState.WaitingForRequest, StationState.WaitingForRequest),
            (m_Below.stationState.value, m_Above.stationState.value));
    }

    /// <summary>
    /// The two times fall before and after the doors close on the walker: still requesting at 1.75
    /// s, already processing at 2.3 s.
    /// </summary>
    [Theory]
    [InlineData(1.75f, StationState.Requesting)]
    [InlineData(2.3f, StationState.Processing)]
    public void At_closing_time_nobody_is_left_in_the_lift(float seconds, StationState state)
    {
        var station = Config.GetStationById(Machine)!;
        m_Below.AddStationConfig(station, station.GetFirstLevel(), null);
        m_Above.AddStationConfig(null, null, null);
        DestinationUtils.AddDestinationEntityToQueue(m_Walker, At("room", 3, 5));
        Wait(seconds);
        Assert.Equal((true, state), (m_Walker.hasWillExitNavGridConnector, m_Below.stationState.value));

        ExitNavGridConnectorSystem.EndRide(m_Walker, Contexts.game);
        LevelPauseUtils.PausePathing(m_Walker);
        Wait(1);

        Assert.Equal(
            (0f, true, false), (Depth, LevelPauseUtils.IsPathingPaused(m_Walker), m_Walker.hasTimeRemaining));
        // EndRide puts the walker out at the upper lift in both cases, even if the ride was only
        // requested. The pause then keeps her there, although the room at x = 3 is still her
        // destination.
        Assert.Equal(new Vector2(5, 5), GameTransformUtils.GetWorldPosition2d(m_Walker));
    }

    /// <summary>
    /// In front of the second floor, depth is the distance from the front edge: 0 + 5 = 5 and 5 + 5
    /// = 10. On the second floor it is counted from the back edge, 5 - 3 = 2 and 5 - 4 = 1, and the
    /// scale becomes 0.9. A second floor at -1 is never reached.
    /// </summary>
    [Theory]
    [InlineData(-1, 0.5f, 0, 0, 5, 1)]
    [InlineData(-1, 1, 0, 5, 10, 1)]
    [InlineData(0.6f, 0.8f, 0, 3, 2, 0.9f)]
    [InlineData(0.4f, 0.9f, 0, 4, 1, 0.9f)]
    public void A_curved_floor_bows_what_stands_on_it_and_is_found_back_from_there(
        float secondFloor, float height, float x, float flatY, float depth, float scale)
    {
        var floor = SceneObject.Create("Floor").AddComponent<CurvedCoordSystem>();
        floor.CoordSysHalfExtent = new Vector2(10, 5);
        (floor.SecondFloorNormalizedY, floor.SecondFloorScaleMultiplier) = (secondFloor, 0.9f);
        (floor.Pt1, floor.Pt2, floor.Pt3, floor.Pt4) = (new(-10, 5, 0), new(10, 5, 0), new(10, -5, 0), new(-10, -5, 0));
        // Straight at the sides; the front and back edges rise by 3 in the middle.
        (floor.CPt1, floor.CPt2) = (new(-10 / 3f, 9, 0), new(10 / 3f, 9, 0));
        (floor.CPt3, floor.CPt4) = (new(10, 5 / 3f, 0), new(10, -5 / 3f, 0));
        (floor.CPt5, floor.CPt6) = (new(10 / 3f, -1, 0), new(-10 / 3f, -1, 0));
        (floor.CPt7, floor.CPt8) = (new(-10, -5 / 3f, 0), new(-10, 5 / 3f, 0));
        (floor.UpVectorPt1, floor.UpVectorPt2) = (new(-10, 6, 0), new(10, 6, 0));
        (floor.UpVectorPt3, floor.UpVectorPt4) = (new(10, -4, 0), new(-10, -4, 0));

        // In the middle the back edge reaches (5 + 3 * 9 + 3 * 9 + 5) / 8 = 8, a rise of 3. With
        // the height of 2, everything at x = 0 is drawn 5 higher.
        var drawn = floor.ConvertWorldPoint(new Vector3(x, flatY, 0), height: 2);

        // This value comes from flatY alone: the share of the way from the front edge to the back,
        // on the same scale as secondFloor.
        Assert.Equal(height, (flatY / 5 + 1) / 2, 0.001f);
        Assert.True(Vector3.Distance(new Vector3(x, flatY + 5, depth), drawn.position) < 0.001f, $"{drawn}");
        Assert.Equal((scale, Vector2.UnitY), (drawn.scale.X, drawn.upVector));
        // Depth is cleared first, so the way back has to work from x, y and the height alone.
        var found = floor.UnconvertWorldPoint(drawn.position with { Z = 0 }, 2, ACoordSystem.kNumIterations);
        Assert.True(Vector3.Distance(new Vector3(x, flatY, 0), found) < 0.001f, $"{found}");
    }

    /// <summary>
    /// Sets the node and the game position to the same point, so the two agree before the first
    /// step.
    /// </summary>
    private static GameEntity At(string name, float x, float y)
    {
        var entity = Place(name);
        entity.view.gameObject!.Transform.LocalPosition = new Vector3(x, y, 0);
        GameTransformUtils.SetEntityPosition2d(entity, new Vector2(x, y));
        entity.AddWaypoint2D(WaypointFlags.None);
        return entity;
    }

    /// <summary>
    /// Stands at x = 5, the last node of both grids, so a walker can reach it on either floor.
    /// </summary>
    private static GameEntity AddLift(string name, float y, NavGrid origin, NavGrid destination)
    {
        var lift = At(name, 5, y);
        lift.AddNavGridConnector(origin, destination, 0.3f, 0.3f, null, "");
        return lift;
    }
}
