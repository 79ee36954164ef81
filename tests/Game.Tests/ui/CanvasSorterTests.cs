/*
 * Checks how CanvasSorter stacks the canvases of scenes loaded over each other. Push loads a
 * scene, makes it active and tells the sorter, which then shifts the scene's sorting orders above
 * those already in use.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class CanvasSorterTests : GameTest
{
    private readonly CanvasSorter m_Sorter = new();

    [Fact]
    public void The_scene_on_top_lies_before_all_others_and_keeps_its_own_order()
    {
        // The shift is one more than the highest order so far: 1 for Map, 7 for Shop and 10 for
        // Message, whose -3 thus becomes 7.
        var map = Push("Map", 0, 5);
        var shop = Push("Shop", 0, 2);
        var message = Push("Message", -3);
        Assert.Equal([1, 6], OrdersOf(map));
        Assert.Equal([7, 9], OrdersOf(shop));
        Assert.Equal([7], OrdersOf(message));

        // The sorter is told both before the unloading and after it.
        m_Sorter.OnSceneUnloadOpStarted(message);
        Host.Scenes.Unload(message);
        Step();
        m_Sorter.OnSceneUnloadOpFinished();
        Assert.Equal([7, 9], OrdersOf(shop));
        // With Message gone the highest order is 9 again, so 0 becomes 10.
        Assert.Equal([10], OrdersOf(Push("Question", 0)));
    }

    private Scene Push(string name, params int[] orders)
    {
        var scene = Load(
            new Engine.Tests.TestScene(name, () => [.. orders.Select(order => CanvasDraft.Make("Canvas", order))]),
            SceneLoadMode.Additive);
        // The scene has to be active before the sorter hears of the load.
        Host.Scenes.Active = scene;
        m_Sorter.OnSceneLoadOpFinished();
        return scene;
    }

    private static IEnumerable<int> OrdersOf(Scene scene) =>
        scene.FindAll<Canvas>().Select(canvas => canvas.SortingOrder);
}
