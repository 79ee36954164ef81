/*
 * Checks that the flat game position of an entity and the position of its scene node stay in
 * agreement. Positions go in on either side, as a transform component or directly on the node, and
 * one Step lets the two systems from the constructor carry them over. The tests then read the
 * world position from GameTransformUtils and the drawn one through NodeOf. A small coordinate
 * system stands in for a floor in perspective.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class GameTransformTests : LevelTest
{
    public GameTransformTests() => Run(new InitGameTransformSystem(Contexts), new UpdateSceneTransformSystem(Contexts));

    [Fact]
    public void A_parent_moves_and_scales_the_place_of_its_child_but_does_not_turn_it()
    {
        var parent = Place("parent");
        var child = Place("child", parent);
        child.AddTransform(new Position(1, 0, 0.5f), Scale.Identity, new Rotation(10), Projection.Default);
        Step();

        parent.AddTransform(new Position(5, 5, 0), new Scale(2, 2, 2), new Rotation(90), Projection.Default);
        Step();

        // 5 + 1 * 2 = 7 and 0.5 * 2 = 1. Had the parent's 90 degrees turned the offset, the child
        // would be at (5, 7).
        Assert.Equal(new Position(7, 5, 1), GameTransformUtils.GetWorldPosition(child));
        // The height of 1 is drawn as a shift upwards, so y is 5 + 1 = 6.
        AssertNear(new Vector2(7, 6), NodeOf(child).Position);
        AssertNear(new Vector2(2, 2), NodeOf(child).Scale);
        Assert.Equal(100, NodeOf(child).Angles.Z, 0.01f);
    }

    [Fact]
    public void An_entity_changes_its_parent_without_a_jump()
    {
        var (table, guest) = (Place("table"), Place("guest"));
        (NodeOf(table).LocalPosition, NodeOf(table).LocalScale) = (new Vector3(4, 2, 0), new Vector3(2, 2, 1));
        GameTransformUtils.SetEntityPosition2d(guest, new Vector2(1, 1));
        Step();

        GameTransformUtils.SetParentSceneTransform(guest, table, preserveWorldPosition: true);
        Step();

        // The offset from the table is divided by its scale: (1 - 4) / 2 = -1.5 and (1 - 2) / 2 =
        // -0.5.
        Assert.Equal(new Position(-1.5f, -0.5f, 0), guest.transform.position);
        AssertNear(new Vector2(1, 1), NodeOf(guest).Position);
    }

    /// <summary>
    /// The nodes add up to (2, 3). On the squeezed floor a drawn y of 3 belongs to a flat y of 6,
    /// so the game position differs while the node must not move.
    /// </summary>
    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 6)]
    public void Authored_objects_stay_where_they_were_put_also_on_a_floor_in_perspective(bool isSqueezed, float flatY)
    {
        if (isSqueezed)
            SceneObject.Create("Floor").AddComponent<HalfAsDeep>();
        var parent = Place("parent");
        var child = Place("child", parent);
        (NodeOf(parent).LocalPosition, NodeOf(child).LocalPosition) = (new Vector3(1, 2, 0), new Vector3(1, 1, 0));
        child.AddComponent(GameComponentsLookup.InitGameTransform, new InitGameTransformComponent());
        parent.AddComponent(GameComponentsLookup.InitGameTransform, new InitGameTransformComponent());

        Step();

        Assert.Equal(new Vector2(2, flatY), GameTransformUtils.GetWorldPosition2d(child));
        AssertNear(new Vector2(2, 3), NodeOf(child).Position);
        Assert.False(child.hasInitGameTransform);
    }

    private static Transform NodeOf(GameEntity entity) => entity.view.gameObject!.Transform;

    /// <summary>
    /// Compares x and y only, so a difference in depth goes unnoticed.
    /// </summary>
    private static void AssertNear(Vector2 expected, Vector3 actual) =>
        Assert.True(Vector2.Distance(expected, actual.AsVector2()) < 0.001f, $"{actual} is not {expected}");

    /// <summary>
    /// The two methods must stay exact inverses, or authored objects would shift: 6 / 2 = 3 and 3 *
    /// 2 = 6 at height 0. No iterations are needed for that.
    /// </summary>
    private sealed class HalfAsDeep : ACoordSystem
    {
        public override ConvertResult ConvertLocalPoint(Vector3 point, float height) =>
            new(point with { Y = point.Y / 2 + height }, Vector2.One, Vector2.UnitY);

        public override Vector3 UnconvertLocalPoint(Vector3 point, float height, int iterations) =>
            point with { Y = (point.Y - height) * 2 };
    }
}
