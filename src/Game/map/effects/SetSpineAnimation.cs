/*
 * Switches the figure to a looping animation, trying again through DelayedCallbackExecutor while
 * the figure has no state yet.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays an animation of a figure while this component is enabled.</summary>
public sealed class SetSpineAnimation : Component
{
    public SkeletonAnimation? targetSpineObject;

    [Authored] internal string animationName = "";
    [Authored] internal float timeScale = 1;

    public void Apply()
    {
        // Also ends the retries when the component is gone or its object inactive; Enabled starts
        // them anew.
        if (this == null || targetSpineObject == null || !SceneObject.IsActiveInTree)
            return;
        if (targetSpineObject.State is not { } state)
        {
            DelayedCallbackExecutor.Instance.Add(Apply);
            return;
        }
        targetSpineObject.loop = true;
        targetSpineObject.AnimationName = animationName;
        // Done after the name is set, so that the new animation starts without a blend.
        if (state.GetCurrent(0) is { } entry)
            entry.MixDuration = 0;
        targetSpineObject.TimeScale = timeScale;
    }

    protected override void Enabled() => Apply();
}
