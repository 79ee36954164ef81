namespace Marrowick.Game;

/// <summary>Animations that one figure plays in order.</summary>
public struct SkeletonSequence
{
    public SkeletonAnimation? skeleton;
    public List<string> skeletonStates;
}
