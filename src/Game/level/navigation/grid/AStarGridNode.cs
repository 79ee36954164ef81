namespace Marrowick.Game;

/// <summary>Search state of a grid point.</summary>
internal struct AStarGridNode(NavGridCoord gridCoord)
{
    public const int None = -1;

    public readonly NavGridCoord gridCoord = gridCoord;
    public bool isInOpenList;
    public bool isInClosedList;
    public int pathPrevNodeIdx = None;

    /// <summary>Total of the cost so far (G) and the estimated remaining cost (H).</summary>
    public float pathFCost = float.NaN;

    public float pathGCost = float.NaN;
    public float pathHCost = float.NaN;

    public override readonly string ToString() => $"(f:{pathFCost:N4}{(isInOpenList ? ", open" : "")})";
}
