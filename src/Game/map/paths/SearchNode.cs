namespace Marrowick.Game;

/// <summary>Cell reached by a search.</summary>
internal sealed class SearchNode : IComparable<SearchNode>
{
    public ChunkLocalPosition position;

    /// <summary>Previous cell on the best known path; null at the start.</summary>
    public SearchNode? from;

    /// <summary>Path cost of this cell.</summary>
    public float weight;

    /// <summary>Cost of the path so far.</summary>
    public float cost;

    /// <summary>Estimated remaining cost.</summary>
    public float heuristic;

    /// <summary>True until the cell has been processed.</summary>
    public bool isOpen;

    public int CompareTo(SearchNode? other)
    {
        if (other is null)
            return -1;
        var difference = cost + heuristic - (other.cost + other.heuristic);
        return difference > 0 ? 1 : difference < 0 ? -1 : 0;
    }
}
