/*
 * Checks the random helpers: separate number rows for each name, points inside a collider and a
 * picker that limits repetition. Most results differ between runs or seeds, so the tests check
 * properties of many draws instead of single values. The first test instead compares with a
 * RandomSource of known seed.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class RandomUtilsTests : GameTest
{
    [Fact]
    public void One_users_draws_do_not_change_anothers()
    {
        var first = Draw("kitchen");
        Assert.NotEqual(first, Draw("street"));
        // The row for "kitchen" starts like a source seeded with 1000. The draw after it continues
        // that row and therefore differs.
        Assert.Equal(first, RowOf(1000));
        Assert.NotEqual(first, Draw("kitchen"));

        static int[] Draw(string name) => [.. Enumerable.Range(0, 8).Select(_ => RandomUtils.GetRange(name, 0, 1000))];

        static int[] RowOf(int seed)
        {
            var random = new RandomSource();
            random.Seed(seed);
            return [.. Enumerable.Range(0, 8).Select(_ => random.Range(0, 1000))];
        }
    }

    [Fact]
    public void A_place_in_a_shape_can_be_anywhere_in_it()
    {
        var pond = SceneObject.Create("pond").AddComponent<CircleCollider>();
        pond.Transform.Position = new Vector3(10, 20, 0);
        var places = Enumerable.Range(0, 200).Select(_ => RandomUtils.GetRandomPointInCollider(pond)).ToArray();
        Assert.All(places, place => Assert.True(pond.Contains(place)));
        // The points must spread at least 0.3 from the centre to the right and downwards;
        // returning the centre each time would pass the check before this one.
        Assert.True(places.Max(place => place.X) > 10.3f && places.Min(place => place.Y) < 19.7f);

        // Disabled colliders have no area, so no point is found in it.
        pond.IsEnabled = false;
        // When no point is found, the collider's own position is the answer.
        Assert.Equal(new Vector2(10, 20), RandomUtils.GetRandomPointInCollider(pond));
    }

    [Theory]
    [InlineData(1, 2)]
    [InlineData(1, 5)]
    [InlineData(2, 3)]
    public void Nothing_comes_more_often_in_a_row_than_allowed(int maxConsecutive, int numItems)
    {
        var picker = new RandomUpToMaxConsecutive(maxConsecutive);
        var row = Enumerable.Range(0, 500).Select(_ => picker.GetNextIndex(numItems)).ToArray();

        Assert.Equal(Enumerable.Range(0, numItems), row.Distinct().Order());
        // Each window holds one draw more than the limit, so it needs at least two different
        // indices. With a limit of 1 and two items the row has to alternate.
        for (var i = maxConsecutive; i < row.Length; i++)
            Assert.True(row[(i - maxConsecutive)..(i + 1)].Distinct().Count() > 1, $"Too many in a row at {i}.");
    }
}
