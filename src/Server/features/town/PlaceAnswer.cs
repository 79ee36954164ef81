namespace Marrowick.Server;

/// <summary>Place in town as sent to the game.</summary>
/// <param name="State">Id of the current look.</param>
internal sealed record PlaceAnswer(
    int Group, List<int> Owned, int State, long LastChangedTime, long BuildStartTime, long BuildEndTime)
{
    /// <summary>Null for a place that produces no points.</summary>
    public GeneratorAnswer? NipEventPointGenerator { get; init; }
}
