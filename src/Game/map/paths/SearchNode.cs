namespace Marrowick.Game;

/// <summary>A cell that a search has come to.</summary>
internal sealed class SearchNode : IComparable<SearchNode>
{
    public ChunkLocalPosition position;

    /// <summary>The cell before it on the best way that is known; none at the start.</summary>
    public SearchNode? from;

    /// <summary>Of the cell.</summary>
    public float weight;

    /// <summary>Of the way so far.</summary>
    public float cost;

    /// <summary>What is left, at a guess.</summary>
    public float heuristic;

    /// <summary>It has not been left yet.</summary>
    public bool isOpen;

    public int CompareTo(SearchNode? other)
    {
        if (other is null)
            return -1;
        var difference = cost + heuristic - (other.cost + other.heuristic);
        return difference > 0 ? 1 : difference < 0 ? -1 : 0;
    }
}
