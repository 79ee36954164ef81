/*
 * Checks when MapStreamingManager loads and unloads chunks of the town and the nodes in them. The
 * constructor sets up the main camera and the manager, and each test supplies its own chunks,
 * either one that cannot load or one that is already marked as loaded. Moving the camera, taking
 * and releasing load locks and advancing frames then drive the states. A lock keeps its chunk or
 * node loaded regardless of the view, so tests of a node lock the chunk around it.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>Tests loading and unloading parts of the town.</summary>
public sealed class StreamingTests : GameTest
{
    private readonly Camera m_Camera;
    private readonly MapStreamingManager m_Town;

    public StreamingTests()
    {
        var camera = SceneObject.Create("Camera");
        // The tag marks this camera as the main one.
        camera.Tag = "MainCamera";
        m_Camera = camera.AddComponent<Camera>();
        m_Camera.HalfHeight = 8;
        m_Town = SceneObject.Create("Town").AddComponent<MapStreamingManager>();
    }

    [Fact]
    public void Forced_loads_end_also_when_a_part_cannot_come()
    {
        // The bounds lie far from the camera, so the view gives no reason to load the chunk.
        var missing = new MapChunk { prefabName = "nowhere", bounds = new Rect(900, 0, 1, 1) };
        m_Town.mapChunks = [missing];
        var told = new List<string>();

        Assert.Equal(1, m_Town.ForceLoadChunks([], locks => told.Add($"none {locks!.Count}")));
        // Even a request for nothing is answered in a later frame, never within the call, so
        // callers may rely on having the number first.
        Assert.Empty(told);
        Step(3);
        Assert.Equal(["none 0"], told);
        // A finished request can no longer be cancelled.
        Assert.False(m_Town.CancelForceLoadChunks(1));

        Assert.Equal(2, m_Town.ForceLoadChunks([missing], locks => told.Add($"missing {locks is null}")));
        Assert.True(m_Town.CancelForceLoadChunks(2));
        missing.State = MapChunkState.LoadFailed;
        m_Town.ForceLoadChunks([missing], locks => told.Add($"failed {locks is null}"));
        Step();

        // A list of locks means success, even an empty one; null stands for a request that was
        // cancelled or has failed.
        Assert.Equal(["none 0", "missing True", "failed True"], told);
        Assert.False(missing.IsLoadLocked);
    }

    [Fact]
    public void Things_come_into_view_go_after_two_seconds_and_stay_while_they_are_locked()
    {
        var root = SceneObject.Create("Quarter");
        root.AddComponent<MapStreamingRoot>();
        var quarter = new MapChunk { State = MapChunkState.Loaded, Instance = root, TagsValid = true };
        var held = quarter.GetLoadLock();
        m_Town.mapChunks = [quarter];
        var node = SceneObject.Create("Node", root).AddComponent<MapPrefabStreamingNode>();
        (node.localBounds, node.prefab) = (new Rect(-1, -1, 2, 2), SceneObject.Create("Thing"));

        Step(5);
        Assert.Equal((MapStreamingNodeState.Loaded, 1, false),
            (node.State, node.SceneObject.Children.Count, m_Town.IsInitialLoad));
        m_Camera.Transform.Position = new Vector3(500, 0, 0);
        // 45 frames are 1.5 seconds, short of the two that a node stays after leaving the view.
        // The 60 that follow pass that limit.
        Step(45);
        Assert.Equal(MapStreamingNodeState.Loaded, node.State);
        Step(60);
        Assert.Equal((MapStreamingNodeState.Unloaded, 0), (node.State, node.SceneObject.Children.Count));

        var wanted = node.GetLoadLock();
        Step(300);
        // The lock loads the node although the camera is far away, and holds it for ten seconds.
        Assert.Equal(MapStreamingNodeState.Loaded, node.State);
        node.SceneObject.IsActive = false;
        wanted.Release();
        // The node is inactive, so releasing the lock unloads it at once, without a frame.
        Assert.Equal(MapStreamingNodeState.Unloaded, node.State);

        held.Release();
        Step(150);
        // The variable still refers to the object; the comparison with null is true because the
        // object has been destroyed.
        Assert.True(root == null && quarter.State == MapChunkState.Unloaded);
    }

    [Fact]
    public void Low_memory_unloads_what_is_out_of_view_at_once()
    {
        var root = SceneObject.Create("Quarter");
        root.AddComponent<MapStreamingRoot>();
        var quarter = new MapChunk { State = MapChunkState.Loaded, Instance = root, TagsValid = true };
        // The lock is never released, so the chunk stays and the node alone is tested.
        quarter.GetLoadLock();
        m_Town.mapChunks = [quarter];
        var node = SceneObject.Create("Node", root).AddComponent<MapPrefabStreamingNode>();
        (node.localBounds, node.prefab) = (new Rect(-1, -1, 2, 2), SceneObject.Create("Thing"));
        Step(5);
        m_Camera.Transform.Position = new Vector3(500, 0, 0);
        Step();
        // One frame is far less than two seconds, so the unloading below can come only from the
        // report of low memory.
        Assert.Equal(MapStreamingNodeState.Loaded, node.State);

        Runtime.Host.ReportLowMemory();
        Step();

        Assert.Equal(MapStreamingNodeState.Unloaded, node.State);
    }
}
