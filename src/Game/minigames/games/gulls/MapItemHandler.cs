using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Somebody who looks out of a hole.</summary>
public sealed class MapItemHandler : Component
{
    [Authored] internal SkeletonAnimation Anim = null!;

    /// <summary>All that fidgets below counts, not only what is on the object itself.</summary>
    [Authored] internal bool recurseToChildren;

    /// <summary>Better not to be hit.</summary>
    [Authored] internal bool Enemy;

    /// <summary>How fast everything about it moves; 0 stands still.</summary>
    public void AnimationState(int scale)
    {
        foreach (var figure in SceneObject.FindAllBelow<SkeletonAnimation>())
            figure.TimeScale = scale;
    }

    /// <summary>Something of it could fidget, and does not yet.</summary>
    public bool CouldStartReaction() => SceneObject.FindAllBelow<SpineFidget>().Any(
        fidget => !fidget.isPlayingFidget && (recurseToChildren || fidget.SceneObject == SceneObject));
}
