/*
 * Checks that MapSpawnObjectController assigns objects to locations in a repeatable way, keeps
 * them apart and leaves the game's random numbers untouched. The test registers the objects, runs
 * one ServiceUpdate and notes which location holds which id. It then destroys the controller and
 * the locations, builds them anew and expects the same assignment.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>Tests objects that appear in town.</summary>
public sealed class SpawnTests : GameTest
{
    [Fact]
    public void Each_thing_lands_on_the_same_spot_again_and_never_close_to_another()
    {
        ExpectErrors("MISSING CONFIG");
        ServerTimeController.Instance.SetServerTime(1_000_000);
        Town.Build("1.1.1", "'costs':[], 'currencies':[], 'mapSpawnObjects':["
            + "{'id':1, '_name':'bottle', 'spawnCap':2, 'spawnTimeInMinutes':1, 'tags':[], 'rewardId':7}]");
        MapSpawnObjectLocation[] spots = [MakeSpot(0), MakeSpot(3), MakeSpot(20)];
        // The fourth object is dated after the server time of 1,000,000, so it must not appear
        // yet.
        var things = new[] { Make(1, 500), Make(2, 700), Make(3, 900), Make(4, 2_000_000) };
        Runtime.Random.Seed(5);
        var random = Runtime.Random.State;

        MapSpawnObjectController.Instance.RegisterMapSpawnObjects(things);
        MapSpawnObjectController.Instance.ServiceUpdate();
        var first = Taken();

        // The choice of places must not use up random numbers on which other parts of the game
        // rely.
        Assert.Equal(random, Runtime.Random.State);
        // The two places at a distance of 3 are never used together.
        Assert.Equal(2, first.Count(id => id != 0));
        Assert.Contains(0, first[..2]);
        Assert.DoesNotContain(4, first);
        MapSpawnObjectController.Instance.Destroy();
        foreach (var spot in spots)
            spot.SceneObject.Destroy();
        spots = [MakeSpot(0), MakeSpot(3), MakeSpot(20)];
        MapSpawnObjectController.Instance.RegisterMapSpawnObjects(things);
        MapSpawnObjectController.Instance.ServiceUpdate();
        Assert.Equal(first, Taken());

        // Reads the variable spots and not a copy, so after the rebuild it looks at the new
        // locations. An empty one counts as 0, which no object here has as its id.
        int[] Taken() => [.. spots.Select(spot => spot.MapSpawnObject?.id ?? 0)];
    }

    private static MapSpawnObject Make(int id, long timestamp) => Rows.Read(
        MapSpawnObject.Parse, $"{{'id':{id}, 'configId':1, 'timestamp':{timestamp}}}");

    private static MapSpawnObjectLocation MakeSpot(float x)
    {
        var spot = SceneObject.Create("Spot");
        spot.Transform.Position = new Vector3(x, 0, 0);
        return spot.AddComponent<MapSpawnObjectLocation>();
    }
}
