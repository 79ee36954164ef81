/*
 * Checks how inhabitants of the town find their way and choose their stops: tag expressions, path
 * search, avoidance, pathways and seats. Expressions are first put into postfix order by
 * TagsEval.ParseToRPN and then evaluated to a value between 0 and 1. MakeGround supplies a grid of
 * free cells for the path tests, which block some of them before they search. The tests of
 * pathways and seats build their own scene objects.
 */
using System.Numerics;
using Marrowick.Engine;
using static Marrowick.Game.PathingChunk;

namespace Marrowick.Game.Tests;

/// <summary>Tests paths and stops of the town's inhabitants.</summary>
public sealed class TownPathTests : GameTest
{
    /// <summary>
    /// And binds more tightly than or, a comma means or, and doubled signs equal single ones. A
    /// negation becomes a tilde after its operand, and a name with a colon stays one token.
    /// </summary>
    [Theory]
    [InlineData("a & b | c", "a b & c |")]
    [InlineData("a | b & c", "a b c & |")]
    [InlineData("!(a | b)", "a b | ~")]
    [InlineData("a, HasAnim:x", "a HasAnim:x |")]
    [InlineData("!!a && b", "a ~ ~ b &")]
    [InlineData("", "")]
    public void Expressions_are_put_into_the_order_in_which_they_apply(string expression, string tokens) =>
        Assert.Equal(tokens, string.Join(' ', TagsEval.ParseToRPN(expression)));

    [Theory]
    [InlineData("(a | b")]
    [InlineData("a)")]
    public void Brackets_that_do_not_match_are_refused(string expression) =>
        Assert.Throws<FormatException>(() => TagsEval.ParseToRPN(expression));

    /// <summary>
    /// No condition counts as fulfilled. Negation takes the value from 1, so !half is 0.5, and or
    /// keeps the greater value: 0.5 against 0 gives 0.5.
    /// </summary>
    [Theory]
    [InlineData("", 1)]
    [InlineData("yes & no", 0)]
    [InlineData("yes | no", 1)]
    [InlineData("!no & half", 0.5f)]
    [InlineData("!half | no", 0.5f)]
    public void Tags_hold_more_or_less(string expression, float value) =>
        Assert.Equal(value, new TagsEval.ParsedTagExpression(TagsEval.ParseToRPN(expression)).Evaluate(
            static tag => tag switch { "yes" => 1, "half" => 0.5f, _ => 0 }));

    [Fact]
    public void A_way_leads_around_walls_through_the_next_chunk_and_ends_exactly_where_it_should()
    {
        var finder = MakeGround(chunks: 2);
        var (source, goal) = (new Vector2(30.4f, 5.2f), new Vector2(34.7f, 5.1f));
        // Only the top row connects them.
        for (var y = 0; y < CHUNK_SIZE - 1; y++)
            finder.PathingGrid!.chunks[1].SetLayerWeightIdx(LayerType.Walk, WALK_MASK, 0, y);

        // The loop has blocked the first column of the second chunk for walkers, except for its
        // top row.
        var walked = finder.FindPath(LayerType.Walk, source, goal);
        var flown = finder.FindPath(LayerType.Fly, source, goal);

        // The way begins and ends at the given points and not at the centres of their cells.
        Assert.Equal((source, goal), (walked[0], walked[^1]));
        Assert.Contains(walked, static point => point.Y > CHUNK_SIZE - 2);
        // The middle of the blocked column, from 32 to 33, may be crossed in the top row only.
        Assert.DoesNotContain(walked, static point => point.X is > 32.3f and < 32.7f && point.Y < CHUNK_SIZE - 2);
        // The walls belong to the walking layer, so a flight stays near the direct line.
        Assert.All(flown, static point => Assert.InRange(point.Y, 4, 7));
        // The second search starts from the beginning.
        Assert.Equal(walked, finder.FindPath(LayerType.Walk, source, goal));
    }

    [Fact]
    public void Where_there_is_no_free_ground_the_way_is_a_straight_line()
    {
        var finder = MakeGround(chunks: 1);
        // With each cell blocked the search has nothing to lead through, and the result is just
        // the two given points.
        finder.PathingGrid!.chunks[0].nodes.AsSpan().Fill(WALK_MASK);

        Assert.Equal(
            [new(1, 1), new(9, 9)], finder.FindPath(LayerType.Walk, new Vector2(1, 1), new Vector2(9, 9)));
    }

    [Fact]
    public void Nobody_steps_further_aside_than_he_may()
    {
        Vector2[] others = [new(0, 0)];
        var stopped = MapPathfinder.AdjustForAvoidance(others, new(0.5f, 0), default, default, 0.75f, 10);
        var passing = MapPathfinder.AdjustForAvoidance(others, new(0, 0.1f), Vector2.UnitX, new(-1, 0.1f), 0.75f, 0.1f);

        // Ten units are allowed, so the point moves until it is the full 0.75 away from the other
        // at the origin.
        Assert.Equal(new Vector2(-0.75f, 0), stopped);
        // Here 0.1 is allowed. The point moves by exactly that much, even though it is still
        // closer than 0.75, and upwards, to the side on which it already is.
        Assert.Equal(0.1f, Vector2.Distance(passing, new(0, 0.1f)), 4);
        Assert.True(passing.Y > 0.1f);
    }

    [Fact]
    public void A_pathway_is_measured_by_its_length_and_never_hangs_the_game_without_one()
    {
        var road = SceneObject.Create("Road").AddComponent<MapPathway>();
        foreach (var x in new[] { 0f, 3, 4 })
            AddPoint(road, x);
        var data = road.pathwayData!;
        data.GetSegmentPosition(0.5f, out var segment, out var share);
        // Half of the total length of 4 is 2, which is two thirds of the first segment of 3.
        Assert.Equal((0, 0.667f), (segment, MathF.Round(share, 3)));
        // The point is 5 away from the road and the limit is 4.
        Assert.False(data.GetClosestSegmentPosition(new Vector2(2, 5), 4, out _, out _));

        var stuck = SceneObject.Create("Stuck").AddComponent<MapPathway>();
        AddPoint(stuck, 1);
        AddPoint(stuck, 1);
        var follower = SceneObject.Create("Follower").AddComponent<MapPathwayFollower>();
        follower.mapPathway = stuck;
        // Both points coincide, so the road has no length and a step can make no progress. The
        // test passes if the call returns.
        follower.StepForward(5);

        static void AddPoint(MapPathway road, float x)
        {
            var point = SceneObject.Create("Point", road.SceneObject).AddComponent<MapPathwayPoint>();
            point.Transform.Position = new Vector3(x, 0, 0);
        }
    }

    [Fact]
    public void Whoever_is_wanted_elsewhere_gets_off_and_is_left_alone()
    {
        var people = SceneObject.Create("People").AddComponent<MapCharacterManager>();
        var seat = SceneObject.Create("Seat").AddComponent<MapPathwayFollowerSeat>();
        var rider = SceneObject.Create("Rider", people.SceneObject);
        rider.AddComponent<MapCutsceneController>();
        var character = rider.AddComponent<MapCharacter>();
        seat.OccupyWith(character);
        Assert.Equal(seat.SceneObject, rider.Parent);

        // As when a cut-scene takes control.
        character.Reset();
        character.cutsceneIsInterruptible = true;
        // After the reset the character no longer belongs to the seat, so there is nobody to
        // release. The flag set afterwards must survive, as it belongs to whoever took control.
        Assert.Null(seat.ReleaseOccupant());
        Assert.Equal(people.SceneObject, rider.Parent);
        Assert.True(character.cutsceneIsInterruptible);
    }

    /// <summary>Creates cells of one unit, in adjacent chunks.</summary>
    private static MapPathfinder MakeGround(int chunks)
    {
        // Drafted and filled before it enters the scene, so the components find the grid, its
        // chunks and the tile map when they start.
        var town = SceneObject.Draft("Town");
        var grid = town.AddComponent<MapPathingGrid>();
        grid.tileMap = SceneObject.Draft("Cells", town).AddComponent<TileMap>();
        grid.worldOffset = 0.5f;
        grid.chunks = [.. Enumerable.Range(0, chunks).Select(static x => new PathingChunk { offset = new TileCell(x, 0) })];
        var finder = town.AddComponent<MapPathfinder>();
        town.Enter();
        return finder;
    }
}
