/*
 * Assigns the new data first and then initialises the figure with overwriting, so that it is
 * rebuilt from that data; without a figure nothing happens.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Replaces the skeleton of a figure.</summary>
public sealed class SetSpineSkeleton : Component
{
    public SkeletonAnimation? targetSpineObject;

    [Authored] internal SkeletonData skeletonDataAsset;

    public void Apply()
    {
        if (targetSpineObject == null)
            return;
        targetSpineObject.Data = skeletonDataAsset;
        targetSpineObject.Initialise(overwrite: true);
    }

    protected override void Enabled() => Apply();

    protected override void Started() => Apply();
}
