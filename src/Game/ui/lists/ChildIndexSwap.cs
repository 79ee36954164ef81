using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Movement of a list's child to another position.</summary>
public sealed class ChildIndexSwap
{
    public Transform? swappersParent;
    public int originChildIndex;
    public int destinationChildIndex;
    public bool swapInProgress;

    /// <summary>
    /// Whether to change the child's index in the hierarchy too. It is drawn over its siblings meanwhile.
    /// </summary>
    public bool changeSiblingIndex;
}
