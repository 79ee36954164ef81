using System.Numerics;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests visual details of the running diner.</summary>
public sealed class DinerLookTests : PlayTest
{
    [Fact]
    public void Steam_rises_only_from_hot_meals_that_are_there()
    {
        Run.Start();
        Run.EnterLevel(10);
        var steaming = new SortedSet<string>(StringComparer.Ordinal);
        var tables = Run.Host.Scenes.Active!.Roots.Where(root => root.Name is "table_1" or "table_2").ToList();
        Run.Stepped += () => tables.FindAll(table => table != null).ForEach(Look);

        new Waiter(Run, Pace.Quick).PlayShift();

        Assert.Equal(["berry_pie", "bun", "coffee", "toasted_bun"], steaming);

        void Look(SceneObject table)
        {
            foreach (var steam in table.FindAllBelow<MeshRenderer>().Where(shown => shown.SceneObject.Name == "Steam"))
                steaming.Add(steam.SceneObject.Parent!.FindBelow<SpriteRenderer>() is var dish && dish != null
                    ? dish.Sprite!.Name
                    : "nothing");
        }
    }

    [Fact]
    public void Taps_on_dishes_meters_and_faces_meet_only_their_table_and_nobody_sits_with_a_twin()
    {
        Run.Start();
        Run.EnterLevel(10);
        var areas = Run.Host.Scenes.FindAll<PolygonCollider>();
        var tables = areas.FindAll(area => area.SceneObject.Name.StartsWith("table_", StringComparison.Ordinal));
        var pairsOfAKind = 0;
        Run.Stepped += () => tables.FindAll(table => table != null).ForEach(Look);

        new Waiter(Run, Pace.Average).PlayShift();

        Assert.True(pairsOfAKind > 0);

        void Look(PolygonCollider table)
        {
            var guests = table.SceneObject.FindAllBelow<CustomerColouring>();
            var faces = table.SceneObject.FindAllBelow<CustomerFigureMotion>()
                .Select(guest => guest.Transform.ToWorld(new Vector3(0, 1.5f, 0)));
            // A dish may still be flying to its slot.
            var things = table.SceneObject.FindAllBelow<LeavesAfterimage>().Select(thing => thing.SceneObject)
                .Select(thing => (thing.Name == "Dish" ? thing.Parent! : thing).Transform.Position);
            foreach (var point in faces.Concat(things))
                Assert.Equal([table], areas.Where(area => area.Contains(point.AsVector2())));

            if (guests.ConvertAll(guest => guest.GetComponent<SkeletonAnimation>()!) is [var one, var other]
                && one.Data == other.Data)
            {
                pairsOfAKind++;
                Assert.NotSame(one.Skeleton!.Skin, other.Skeleton!.Skin);
            }
        }
    }
}
