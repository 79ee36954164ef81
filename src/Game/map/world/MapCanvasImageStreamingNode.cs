/*
 * Supplies the sprite-specific steps for the streaming base class: it sets or clears the image's
 * sprite and reports data as set while the image has one.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Streams the sprite of an image on a canvas.</summary>
public sealed class MapCanvasImageStreamingNode : AMapAssetStreamingNode<Sprite, Image>
{
    protected override bool LoadsAsync => MapStreamingManager.UseAsyncLoading_Sprites;

    protected override bool IsDataSet => Driven != null && Driven.Sprite != null;

    protected override void Apply(Sprite? data)
    {
        if (Driven != null)
            Driven.Sprite = data;
    }
}
