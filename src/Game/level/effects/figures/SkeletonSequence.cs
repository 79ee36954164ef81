namespace Marrowick.Game;

/// <summary>What one figure plays, one animation after the other.</summary>
public struct SkeletonSequence
{
    public SkeletonAnimation? skeleton;
    public List<string> skeletonStates;
}
