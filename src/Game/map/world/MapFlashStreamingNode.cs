/*
 * Hands streamed animation data to the renderer and keeps playback in step with it: new data lets
 * an optional controller start, while clearing pauses it and empties the mesh renderer.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Streams the data of a frame animation.</summary>
public sealed class MapFlashStreamingNode : AMapAssetStreamingNode<FlashAnimRTData, FlashAnimRenderer>
{
    protected override bool LoadsAsync => MapStreamingManager.UseAsyncLoading_Flash;

    protected override bool IsDataSet => Driven != null && Driven.Data != null;

    protected override void Apply(FlashAnimRTData? data)
    {
        if (Driven == null)
            return;
        Driven.Data = data;
        var controller = GetComponent<FlashAnimController>();
        if (data != null)
        {
            if (controller != null)
                controller.TryAutoPlay();
            return;
        }
        if (controller != null)
            controller.Pause();
        // The mesh renderer holds its own mesh and material, so clearing the animation data alone
        // could leave the last frame visible.
        var drawer = GetComponent<MeshRenderer>();
        if (drawer != null)
            (drawer.Mesh, drawer.Material) = (null, null);
    }
}
