namespace Marrowick.Game;

/// <summary>Priority queue that supports changing the cost of queued cells.</summary>
internal sealed class UpdatableSearchHeap() : BinaryHeap<SearchNode>(static (a, b) => a.CompareTo(b))
{
    public void UpdateCost(SearchNode node, float newCost)
    {
        // The node was usually added recently, so search from the end.
        var place = heap.LastIndexOf(node);
        if (place < 0 || newCost == node.cost)
            return;
        var isLess = newCost < node.cost;
        node.cost = newCost;
        if (isLess)
            HeapifyUp(place);
        else
            HeapifyDown(place);
    }
}
