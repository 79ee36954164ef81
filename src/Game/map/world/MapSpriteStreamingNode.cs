/*
 * Sets or clears the sprite of a renderer for the streaming base class, and at creation gives
 * objects with a FogOfWarParallax the loading priority meant for fog of war.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Streams the sprite of an object.</summary>
public sealed class MapSpriteStreamingNode : AMapAssetStreamingNode<Sprite, SpriteRenderer>
{
    protected override bool LoadsAsync => MapStreamingManager.UseAsyncLoading_Sprites;

    protected override bool IsDataSet => Driven != null && Driven.Sprite != null;

    protected override void Created()
    {
        base.Created();
        if (GetComponent<FogOfWarParallax>() != null)
            nodeLoadingPriority = NodeLoadingPriority.NodeLoadingPriority_FogOfWar;
    }

    protected override void Apply(Sprite? data)
    {
        if (Driven != null)
            Driven.Sprite = data;
    }
}
