/*
 * Plays the town and watches its characters through the list that MapCharacterManager holds. One
 * test looks for the expected cast two seconds after a check begins, on two visits; the other
 * takes a sample after every second of a long stay. Both go by Hardpoint, the spot that a
 * character holds, which may be null.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Those who live in town.</summary>
public sealed class PeopleTests : PlayTest
{
    private static List<MapCharacter> People => MapCharacterManager.Instance!.GetActiveCharacters();

    [Fact]
    public void The_cast_is_there_within_two_seconds_also_on_a_second_visit()
    {
        Run.StartInTown();
        Check();
        Run.EnterLevel(1);
        Run.EndShift(1);
        Run.GoThroughOutro();
        CloseTasks();
        Check();

        void Check()
        {
            Run.Wait(2);
            var here = People.Where(static one => one.Hardpoint != null).Select(static one => one.SceneObject.Name);
            // Except leaves the expected names that hold no spot, so the failure shows who is
            // absent. Further characters do no harm.
            Assert.Empty(new[] { "nell", "odette", "milo", "victor", "finn", "admiral", "gull" }.Except(here));
        }
    }

    [Fact]
    public void Nobody_walks_through_houses_or_over_water_and_no_two_share_a_spot()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        var (grid, walks) = (MapPathfinder.Instance!.PathingGrid!, 0);
        for (var second = 0; second < 240; second++)
        {
            Run.Wait(1);
            var spots = People.Select(static one => one.Hardpoint).Where(static spot => spot != null).ToList();
            // Nulls are gone by now; two characters without a spot would otherwise count as
            // sharing one.
            Assert.Distinct(spots);
            foreach (var walker in People.Where(static one =>
                one.IsPathing && one.pathingLayer == PathingChunk.LayerType.Walk))
            {
                walks++;
                var place = walker.Transform.Position.AsVector2();
                // Spots may lie right before a house, or on a bench.
                var isNearSpot = Runtime.Scenes.FindAll<MapHardpoint>(withInactive: true)
                    .Exists(spot => Vector2.Distance(spot.Transform.Position.AsVector2(), place) < 1.6f);
                Assert.True(isNearSpot || IsNearFreeGround(grid, place), $"{walker.SceneObject.Name} at {place}");
            }
        }
        // Without walkers the loop would prove nothing. Samples are counted, not journeys: one
        // walker seen in ten seconds adds ten.
        Assert.True(walks > 50);
    }

    /// <summary>
    /// One free point among nine is enough. Without a chunk the comparison is null == false, which
    /// is false, so such a point is not free.
    /// </summary>
    private static bool IsNearFreeGround(MapPathingGrid grid, Vector2 place) =>
        (from x in new[] { -0.25f, 0, 0.25f }
         from y in new[] { -0.25f, 0, 0.25f }
         select grid.FindNode(place + new Vector2(x, y))).Any(static cell =>
            cell.chunk?.IsMaxLayerWeight(PathingChunk.LayerType.Walk, cell.position.X, cell.position.Y) == false);
}
