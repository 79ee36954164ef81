using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Character in a hole.</summary>
public sealed class MapItemHandler : Component
{
    [Authored] internal SkeletonAnimation Anim = null!;

    /// <summary>Includes idle animations of child objects.</summary>
    [Authored] internal bool recurseToChildren;

    /// <summary>Whether the character must be spared.</summary>
    [Authored] internal bool Enemy;

    /// <summary>Sets the speed of all animations; 0 stops them.</summary>
    public void AnimationState(int scale)
    {
        foreach (var figure in SceneObject.FindAllBelow<SkeletonAnimation>())
            figure.TimeScale = scale;
    }

    /// <summary>Returns true when an idle animation is available and not playing.</summary>
    public bool CouldStartReaction() => SceneObject.FindAllBelow<SpineFidget>().Any(
        fidget => !fidget.isPlayingFidget && (recurseToChildren || fidget.SceneObject == SceneObject));
}
