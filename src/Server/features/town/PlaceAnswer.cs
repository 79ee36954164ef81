namespace Marrowick.Server;

/// <summary>A place in town as the game knows it.</summary>
/// <param name="State">The look that shows.</param>
internal sealed record PlaceAnswer(
    int Group, List<int> Owned, int State, long LastChangedTime, long BuildStartTime, long BuildEndTime)
{
    /// <summary>Null for a place that makes no points.</summary>
    public GeneratorAnswer? NipEventPointGenerator { get; init; }
}
