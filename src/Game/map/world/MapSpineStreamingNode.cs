/*
 * Assigns or clears the skeleton data for the streaming base class, then reinitialises the
 * animation with overwriting, so that nothing built from the previous data stays in use.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Streams the data of a skeletal figure.</summary>
public sealed class MapSpineStreamingNode : AMapAssetStreamingNode<SkeletonData, SkeletonAnimation>
{
    protected override bool LoadsAsync => MapStreamingManager.UseAsyncLoading_Spine;

    protected override bool IsDataSet => Driven != null && Driven.Data != null;

    protected override void Apply(SkeletonData? data)
    {
        if (Driven == null)
            return;
        Driven.Data = data;
        Driven.Initialise(overwrite: true);
    }
}
