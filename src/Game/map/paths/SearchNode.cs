namespace Marrowick.Game;

/// <summary>A cell that a search has come to.</summary>
internal sealed class SearchNode : IComparable<SearchNode>
{
    public ChunkLocalPosition position;

    /// <summary>The cell before it on the best way that is known; none at the start.</summary>
    public SearchNode? from;

    /// <summary>Of the way so far.</summary>
    public float cost;

    /// <summary>What is left, at a guess.</summary>
    public float heuristic;

    /// <summary>It has not been left yet.</summary>
    public bool isOpen;

    public int CompareTo(SearchNode? other) =>
        other is null ? -1 : (cost + heuristic).CompareTo(other.cost + other.heuristic);
}
