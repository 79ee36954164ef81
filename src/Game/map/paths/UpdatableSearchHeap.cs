namespace Marrowick.Game;

/// <summary>Lets the search change its mind about cells that it has not looked at yet.</summary>
internal sealed class UpdatableSearchHeap() : BinaryHeap<SearchNode>(static (a, b) => a.CompareTo(b))
{
    public void UpdateCost(SearchNode node, float newCost)
    {
        // It has mostly come a moment ago.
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
