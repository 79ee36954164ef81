/*
 * Runs the components that place, move or snap objects and compares the resulting transforms with
 * worked numbers. A test drafts its objects first, sets the component's fields and hands the roots
 * to Load, because the components begin their work when the scene comes up. After that it steps
 * the game, or calls the component directly, and reads local or world values, depending on which
 * of the two the component is meant to write.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class PlacementComponentTests : GameTest
{
    [Fact]
    public void Things_make_room_for_what_is_visible_and_go_back_after_it()
    {
        var canvas = CanvasDraft.Make("Canvas");
        var home = PlaceOf(CanvasDraft.Box(canvas, "Home", 100));
        var aside = PlaceOf(CanvasDraft.Box(canvas, "Aside", 200));
        var banner = CanvasDraft.Box(canvas, "Banner");
        var isVisible = banner.AddComponent<IsVisible>();
        // The two differ in m_AdjustIfVisible alone. Yielding goes aside to 200 while the banner
        // is visible and home to 100 when it is not; Filling does the reverse.
        var (yielding, filling) = (MakeMoved("Yielding", true), MakeMoved("Filling", false));
        var adjuster = canvas.AddComponent<VisibilityPositionAdjuster>();
        // The first entry names no adjustee and no targets. Home has to stay at 100 despite it,
        // since the other two entries use it as their default place.
        adjuster.m_Adjustments = [new() { m_Adjuster = home }, yielding, filling];
        Load(new Engine.Tests.TestScene("Screen", () => [canvas]));
        // The banner is visible at the start, so Yielding is already aside. Filling keeps its
        // drafted -300: an entry whose condition has not yet been met is not sent to its default
        // place.
        AssertPlaces(200, -300);

        var told = new List<VisibilityPositionAdjuster.AdjustType>();
        // A second listener for the same transform replaces the first. Registering does not report
        // the present state either, or this one would fail the test at once.
        adjuster.ListenForAdjustmentState(yielding.m_Adjuster!, _ => Assert.Fail("It has been replaced."));
        adjuster.ListenForAdjustmentState(yielding.m_Adjuster!, told.Add);
        banner.IsActive = false;
        Step(3);
        AssertPlaces(100, 200);
        // The banner object is still inactive here, so the delegate's answer outweighs the
        // object's own state.
        isVisible.SetIsVisibleDelegate(() => true);
        Step(3);
        AssertPlaces(200, 100);
        // Two moves followed the registration, home and aside again, and both reports say
        // Adjusted.
        Assert.Equal(
            [VisibilityPositionAdjuster.AdjustType.Adjusted, VisibilityPositionAdjuster.AdjustType.Adjusted], told);

        VisibilityPositionAdjuster.Adjust MakeMoved(string name, bool ifVisible) => new()
        {
            m_Adjuster = PlaceOf(CanvasDraft.Box(canvas, name, -300)),
            m_IsVisibleAdjustee = isVisible,
            m_DefaultTransform = home,
            m_AdjustTransform = aside,
            m_AdjustIfVisible = ifVisible,
        };

        void AssertPlaces(float first, float second)
        {
            Assert.Equal(first, yielding.m_Adjuster!.AnchoredPosition.X, 0.01f);
            Assert.Equal(second, filling.m_Adjuster!.AnchoredPosition.X, 0.01f);
        }

        static CanvasTransform PlaceOf(SceneObject box) => (CanvasTransform)box.Transform;
    }

    /// <summary>The game runs at half speed.</summary>
    [Fact]
    public void After_a_while_things_hang_elsewhere()
    {
        var room = MakeAt("Room", new(10, 0, 0));
        var (cart, shelf) = (MakeAt("Cart", new(1, 0, 0), room), MakeAt("Shelf", new(5, 0, 0), room));
        var lamp = MakeAt("Lamp", default);
        // The entries cover four cases. The first has no object and falls back to the cart, which
        // becomes a root at zero. The second has neither object nor fallback, so its 99 must show
        // up nowhere. The third names the lamp, which takes precedence over the fallback. The
        // fourth does not reparent, so the shelf just moves within the room.
        cart.AddComponent<DeparentAndReposition>().m_ObjectsToReparent =
        [
            new() { m_UseOwnGameObjectIfGameObjectNull = true, m_Reparent = true, m_NewScale = Vector3.One },
            new() { m_Reparent = true, m_NewPosition = new(99) },
            new()
            {
                m_GameObject = lamp,
                m_UseOwnGameObjectIfGameObjectNull = true,
                m_Reparent = true,
                m_NewParent = shelf.Transform,
                m_NewPosition = new(1, 2, 3),
                m_NewRotation = new(0, 0, 90),
                m_NewScale = new(2),
            },
            new() { m_GameObject = shelf, m_NewPosition = new(7, 0, 0), m_NewScale = Vector3.One },
        ];
        Host.Clock.TimeScale = 0.5f;
        Load(new Engine.Tests.TestScene("Room", () => [room, lamp]));
        Step(50);
        // Nothing may have moved after 50 frames; the change falls within the next 15.
        Assert.Equal((room, null), (cart.Parent, lamp.Parent));

        Step(15);
        Assert.Equal((null, shelf, room), (cart.Parent, lamp.Parent, shelf.Parent));
        // The new positions are local to the parent: room 10 + shelf 7 + lamp 1 gives 18. The
        // shelf's own move from 5 to 7 therefore carries the lamp along.
        Assert.Equal((Vector3.Zero, new Vector3(18, 2, 3)), (cart.Transform.Position, lamp.Transform.Position));
        Assert.Equal((new Vector3(0, 0, 90), new Vector3(2)), (lamp.Transform.LocalAngles, lamp.Transform.LocalScale));
    }

    [Fact]
    public void What_begins_at_the_main_camera_does_not_follow_it()
    {
        var rig = MakeAt("Rig", new(10, 0, 0));
        rig.Transform.LocalScale = new(3);
        var camera = MakeAt("Camera", new(1, 2, -4), rig);
        (camera.Tag, camera.Transform.LocalScale) = ("MainCamera", new(2));
        camera.AddComponent<Camera>();
        var stage = MakeAt("Stage", new(0, 5, 0));
        var backdrop = MakeAt("Backdrop", default, stage);
        backdrop.AddComponent<TrackPositionOfMainCamera>();
        Load(new Engine.Tests.TestScene("Stage", () => [stage, rig]));

        // The backdrop has taken its place during Load, so moving the camera away now must not
        // affect it.
        camera.Transform.Position = default;
        Step(3);
        // The position is the camera's in the world: 10 + 3 * 1 = 13, 3 * 2 = 6 and 3 * -4 = -12,
        // whatever the offset of Stage. The scale is the camera's local 2, not the 6 it has under
        // the rig.
        Assert.Equal(
            (new Vector3(13, 6, -12), new Vector3(2)), (backdrop.Transform.Position, backdrop.Transform.LocalScale));
        // 13 * 13 + 6 * 6 = 205; the z of -12 does not count.
        Assert.Equal(205, backdrop.Transform.Position.sqrMagnitudeXY, 0.001f);
        Assert.Equal(MathF.Sqrt(205), backdrop.Transform.Position.magnitudeXY, 0.001f);
    }

    [Fact]
    public void A_tree_snaps_to_the_grid_in_its_own_places_and_the_angles_of_the_world()
    {
        // This transform is the grid itself: position steps of 0.5, angle steps of 45 and scale
        // steps of 0.25. A step of zero, as on z, leaves that axis alone.
        var steps = MakeAt("Steps", new(0.5f, 0.5f, 0));
        (steps.Transform.LocalAngles, steps.Transform.LocalScale) = (new(0, 0, 45), new(0.25f, 0.25f, 0));
        var room = MakeAt("Room", default);
        room.Transform.LocalAngles = new(0, 0, 20);
        var table = MakeAt("Table", new(1.3f, 0.7f, 0.3f), room);
        (table.Transform.LocalAngles, table.Transform.LocalScale) = (new(0, 0, 50), new(1.1f, 0.9f, 1.1f));
        var plate = MakeAt("Plate", new(0.2f, 0.3f, 0.1f), table);
        plate.Transform.LocalAngles = new(0, 0, 30);
        var snapper = steps.AddComponent<TransformSnapper>();
        snapper.m_SnappingThreshold = steps.Transform;
        Load(new Engine.Tests.TestScene("Room", () => [steps, room]));
        // The threshold alone is not enough; there must be roots to snap as well.
        Assert.False(snapper.ConfiguredTransforms);

        snapper.m_RootsToSnap = [table.Transform];
        Assert.True(snapper.ConfiguredTransforms);
        snapper.SnapChildren();
        // Values go to the nearest step in local space: 1.3 to 1.5, 0.7 to 0.5, and the scales 1.1
        // and 0.9 both to 1.
        Assert.Equal(
            (new Vector3(1.5f, 0.5f, 0.3f), new Vector3(1, 1, 1.1f)),
            (table.Transform.LocalPosition, table.Transform.LocalScale));
        Assert.Equal(new Vector3(0, 0.5f, 0.1f), plate.Transform.LocalPosition);
        // In the world the table stands at 20 + 50 = 70 degrees, and 90 is nearer than 45.
        Assert.Equal(90, table.Transform.Angles.Z, 0.01f);
        // The parent must be snapped before its child. With the table at 90 the plate stands at
        // 120 and goes to 135; taken first, it would have gone from 100 to 90.
        Assert.Equal(135, plate.Transform.Angles.Z, 0.01f);
    }

    private static SceneObject MakeAt(string name, Vector3 place, SceneObject? parent = null)
    {
        var made = SceneObject.Draft(name, parent);
        made.Transform.LocalPosition = place;
        return made;
    }
}
