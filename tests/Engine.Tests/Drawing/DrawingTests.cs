/*
 * Checks what the engine hands to its window for drawing: the order of objects, the cameras that
 * draw them, and the sums behind views and bounds. AddCamera, Show and LoadWithCamera build a
 * small scene, and Step runs a frame. The tests of order then compare SketchWindow.Drawn, which
 * gets one entry for each camera that draws and is emptied when a frame begins. Its text lists
 * material names from back to front, which is why Show names a material after its object. Single
 * also proves that just one camera drew.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class DrawingTests : EngineTest
{
    private readonly SketchWindow m_Window = new();

    protected override HostOptions Options() => new() { Window = m_Window };

    [Fact]
    public void Layer_then_order_then_depth_then_entry_decide_what_covers_what()
    {
        AddCamera();
        Show("entered first");
        Show("entered second");
        Show("near", z: -0.01f);
        Show("far", z: 100);
        Show("behind the camera", z: -50);
        Show("low order", order: -1, z: -5);
        Show("high order", order: 1, z: 5);
        Show("ui", "UI", order: -9);
        Show("ground", "World BG", order: 9, z: -9);
        Show("unknown", "No such layer", z: -0.02f);

        Step();

        // Within Default, order -1 comes first, then order 0 from z = 100 down to -50, then order
        // 1; equal depths keep the order of entry. The unknown layer sorts as Default: its z of
        // -0.02 puts it right after near at -0.01. What lies behind the camera at z = -10 is still
        // handed over.
        Assert.Equal(
            "ground:1 low order:1 far:1 entered first:1 entered second:1 near:1 unknown:1 behind the camera:1 "
            + "high order:1 ui:1", m_Window.Drawn.Single().Materials);
    }

    [Fact]
    public void Nothing_is_drawn_behind_a_canvas_that_hides_it()
    {
        AddCamera();
        Show("town");
        Show("sparks", "TopUI");
        var sheet = SceneObject.Create("sheet", transform: new CanvasTransform()).AddComponent<Canvas>();
        // The canvas hides what sorts below its own layer: town in Default goes, sparks in TopUI
        // stays.
        sheet.SortingLayer = SortingLayer.Named("UI");
        (sheet.Mode, sheet.HidesRest) = (CanvasMode.World, true);
        Step();
        Assert.Equal("sparks:1", m_Window.Drawn.Single().Materials);

        sheet.HidesRest = false;
        Step();
        Assert.Equal("town:1 sparks:1", m_Window.Drawn.Single().Materials);
    }

    [Fact]
    public void Returning_to_work_keeps_the_place()
    {
        AddCamera();
        var first = Show("first");
        Show("second");
        first.SceneObject.IsActive = false;
        Step();
        Assert.Equal("second:1", m_Window.Drawn.Single().Materials);

        first.SceneObject.IsActive = true;
        Step();

        // Both lie at the same depth, so first would come second if its return counted as a new
        // entry.
        Assert.Equal("first:1 second:1", m_Window.Drawn.Single().Materials);
    }

    [Fact]
    public void Neighbours_of_one_material_are_drawn_together()
    {
        AddCamera();
        var wood = new Material("wood");
        foreach (var material in new[] { wood, wood, null, wood })
            Show("", material: material);

        Step();

        // Only neighbours join into one run. The plain rectangle lies between, so the last wood
        // needs a run of its own.
        Assert.Equal("wood:2 plain:1 wood:1", m_Window.Drawn.Single().Materials);
    }

    [Fact]
    public void A_group_lies_together_as_long_as_it_is_on()
    {
        AddCamera();
        var table = SceneObject.Create("table").AddComponent<SortingGroup>();
        table.SortingOrder = 2;
        var tray = SceneObject.Create("tray", table.SceneObject).AddComponent<SortingGroup>();
        tray.SortingOrder = 1;
        Show("cup", order: 5).SceneObject.SetParent(tray.SceneObject);
        Show("spoon", order: -5).SceneObject.SetParent(tray.SceneObject);
        Show("cloth", order: 0).SceneObject.SetParent(table.SceneObject);
        Show("guest", order: 3);
        Show("chair", order: 1);

        Step();
        // A group sorts as one thing by its own order: chair 1, table 2, guest 3. Inside the table
        // cloth 0 precedes tray 1, and inside the tray spoon -5 precedes cup 5.
        Assert.Equal("chair:1 cloth:1 spoon:1 cup:1 guest:1", m_Window.Drawn.Single().Materials);

        (tray.StandsAlone, tray.SortingOrder) = (true, 4);
        Step();
        // Standing alone, the tray leaves the table's sorting and takes part with order 4, after
        // guest at 3.
        Assert.Equal("chair:1 cloth:1 guest:1 spoon:1 cup:1", m_Window.Drawn.Single().Materials);

        (tray.StandsAlone, tray.SortingOrder) = (false, 1);
        table.IsEnabled = false;
        Step();
        // With the table off, cloth 0 and tray 1 sort among the rest. Tray and chair tie at 1, and
        // the tray entered earlier.
        Assert.Equal("cloth:1 spoon:1 cup:1 chair:1 guest:1", m_Window.Drawn.Single().Materials);

        tray.IsEnabled = false;
        Step();
        // With both groups off, the objects' own orders count: -5, 0, 1, 3, 5.
        Assert.Equal("spoon:1 cloth:1 chair:1 guest:1 cup:1", m_Window.Drawn.Single().Materials);
    }

    [Fact]
    public void A_camera_may_sort_along_another_axis()
    {
        AddCamera().SortingAxis = Vector3.UnitY;
        Show("low", z: 5);
        // By z, low at 5 would be farther and drawn first. Along Y, high at 3 is the farther one.
        Show("high").Transform.Position = new Vector3(0, 3, -5);

        Step();

        Assert.Equal("high:1 low:1", m_Window.Drawn.Single().Materials);
    }

    [Fact]
    public void Cameras_draw_by_depth_and_see_only_their_layers()
    {
        var above = AddCamera();
        // This camera is created first, so only its greater depth can make it draw second.
        above.Depth = 1;
        above.Layers = LayerMask.Of("UI", "Tutorial");
        AddCamera().Layers = LayerMask.Of("Default");
        AddCamera().IsEnabled = false;
        Show("world");
        // Camera masks go by the layer of the object, not by the sorting layer that Show sets.
        Show("ui").SceneObject.Layer = ObjectLayers.Named("UI");

        Step();

        Assert.Equal(["world:1", "ui:1"], m_Window.Drawn.Select(d => d.Materials));
    }

    [Fact]
    public void The_camera_of_the_earlier_scene_is_the_main_one()
    {
        Camera? seenWhileComingUp = null;
        // The watcher joins the object before the camera does, so this also checks that the main
        // camera can be found while other components of its scene are still being created.
        var first = LoadWithCamera("first", o =>
            o.AddComponent<Watcher>().Look = () => seenWhileComingUp = Host.Drawing.MainCamera);
        LoadWithCamera("second");
        Assert.Equal("first", Host.Drawing.MainCamera!.SceneObject.Name);
        Assert.Same(Host.Drawing.MainCamera, seenWhileComingUp);

        first.Destroy();
        Assert.Equal("second", Host.Drawing.MainCamera!.SceneObject.Name);
    }

    [Fact]
    public void Points_of_the_screen_and_the_world_are_the_same_both_ways()
    {
        var camera = AddCamera();
        camera.HalfHeight = 5;
        camera.Viewport = new Rect(0.5f, 0, 0.5f, 1);
        camera.Transform.Angles = new Vector3(0, 0, 90);
        // The scale must not count: the expected points keep 100 pixels to a unit, from 1000
        // pixels over twice the half height of 5.
        camera.Transform.LocalScale = new Vector3(3, 3, 3);

        // The right half of 1600 x 1000 pixels. 100 pixels are a unit, and the camera is rotated: up in the world is
        // right on the screen.
        Near(new Vector3(1200, 500, 10), camera.WorldToScreen(Vector3.Zero));
        Near(new Vector3(1300, 500, 10), camera.WorldToScreen(Vector3.UnitY));
        Near(new Vector3(-2, 1, 4), camera.ScreenToWorld(camera.WorldToScreen(new Vector3(-2, 1, 4))));
        // The camera's up is the world's -X after the turn. Five units up is the whole half
        // height, so y goes from 0.5 to 1, while x stays in the middle.
        Near(new Vector3(0.5f, 1, 10), camera.WorldToView(new Vector3(-5, 0, 0)));
    }

    [Fact]
    public void The_view_follows_the_window()
    {
        var camera = AddCamera();
        Assert.Equal(1.6f, camera.Aspect);

        // The window's own Size stays 1600 x 1000, so the new area can only come from the event.
        Host.Send(new PlatformEvent(PlatformEventKind.Resized, Amount: new Vector2(1200, 900)));
        Step();

        Assert.Equal(4f / 3, camera.Aspect);
        Assert.Equal(new Rect(0, 0, 1200, 900), m_Window.Drawn.Single().View.Area);
    }

    [Fact]
    public void Bounds_follow_the_object()
    {
        var shown = Show("");
        shown.Mesh = Mesh.Rectangle(4, 2, Colour.White);
        shown.Transform.LocalScale = new Vector3(-2, 1, 0);
        shown.Transform.Angles = new Vector3(0, 0, 90);
        shown.Transform.Position = new Vector3(10, 0, 0);

        // Half sizes 2 and 1 become 4 and 1 by the scale, then 1 and 4 by the quarter turn, around
        // x = 10. The negative scale must not swap Min and Max.
        Near(new Vector3(9, -4, 0), shown.Bounds.Min);
        Near(new Vector3(11, 4, 0), shown.Bounds.Max);
    }

    private static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.001f, $"{actual} instead of {expected}");

    private static Camera AddCamera()
    {
        var camera = SceneObject.Create("Camera").AddComponent<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -10);
        return camera;
    }

    private static MeshRenderer Show(
        string name, string layer = "Default", int order = 0, float z = 0, Material? material = null)
    {
        var shown = SceneObject.Create(name).AddComponent<MeshRenderer>();
        shown.Mesh = Mesh.Rectangle(1, 1, Colour.White);
        // The material parameter counts only when the name is empty. Named objects get a new
        // material each, so they never share a run.
        shown.Material = name.Length > 0 ? new Material(name) : material;
        shown.SortingLayer = SortingLayer.Named(layer);
        shown.SortingOrder = order;
        shown.Transform.Position = new Vector3(0, 0, z);
        return shown;
    }

    /// <summary>Loads a scene whose root is its main camera.</summary>
    private SceneObject LoadWithCamera(string name, Action<SceneObject>? fill = null)
    {
        var root = SceneObject.Draft(name);
        root.Tag = "MainCamera";
        // Runs before the camera is added, so that components added here come ahead of it.
        fill?.Invoke(root);
        root.AddComponent<Camera>();
        Load(new TestScene(name, () => [root]), SceneLoadMode.Additive);
        return root;
    }

    private sealed class Watcher : Component
    {
        public Action? Look;

        protected internal override void Created() => Look?.Invoke();
    }
}
