using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A child of a list on its way to another place.</summary>
public sealed class ChildIndexSwap
{
    public Transform? swappersParent;
    public int originChildIndex;
    public int destinationChildIndex;
    public bool swapInProgress;

    /// <summary>The child also changes its place in the tree; on the way it lies over the others.</summary>
    public bool changeSiblingIndex;
}
