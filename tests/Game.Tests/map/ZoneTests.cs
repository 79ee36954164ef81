/*
 * Drives a MapZoneManager with a camera tagged as the main one and two overlapping zones, and
 * checks the events and the current zones after each move. MakeZone builds a zone, and Step runs
 * the frames in which the manager notices a change, so each check has to follow a Step.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class ZoneTests : GameTest
{
    [Fact]
    public void Zones_tell_when_the_middle_of_the_view_enters_and_leaves_them()
    {
        var camera = SceneObject.Create("Camera");
        camera.Tag = "MainCamera";
        camera.AddComponent<Camera>();
        var manager = SceneObject.Create("Zones").AddComponent<MapZoneManager>();
        var heard = new List<string>();
        manager.OnZoneEvent += (what, zone) => heard.Add($"{what} {zone.ZoneId}");
        // Zone 1 reaches from x = -10 to 10 and zone 2 from 5 to 11, so x = 8 lies in both and x =
        // 50 in neither.
        var (island, bay) = (MakeZone(1, 0, 20), MakeZone(2, 8, 6));

        Step(3);
        Assert.Equal(["EnterZone 1"], heard);
        camera.Transform.Position = new Vector3(8, 0, 0);
        Step(3);
        Assert.Equal([island, bay], manager.GetCurrentZones());
        bay.SceneObject.IsActive = false;
        camera.Transform.Position = new Vector3(50, 0, 0);
        Step(3);

        Assert.Equal(["EnterZone 1", "EnterZone 2", "ExitZone 2", "ExitZone 1"], heard);
    }

    private static MapZone MakeZone(int id, float x, float size)
    {
        var made = SceneObject.Create($"Zone {id}");
        made.Transform.Position = new Vector3(x, 0, 0);
        made.AddComponent<BoxCollider>().Size = new Vector2(size);
        var zone = made.AddComponent<MapZone>();
        zone.id = id;
        // The collider existed before the zone, as in a scene.
        (zone.IsEnabled, zone.IsEnabled) = (false, true);
        return zone;
    }
}
