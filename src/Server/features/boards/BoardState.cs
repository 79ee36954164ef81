namespace Marrowick.Server;

/// <summary>Scores of all players.</summary>
[Saved("boards")]
internal sealed class BoardState
{
    /// <summary>Best scores by run id.</summary>
    public Dictionary<int, List<Score>> Runs { get; set; } = [];

    /// <param name="Event">See <see cref="Contest.Pars"/>.</param>
    /// <param name="At">Unix milliseconds.</param>
    internal sealed record Score(string PlayerId, string Event, int Points, long At);
}
