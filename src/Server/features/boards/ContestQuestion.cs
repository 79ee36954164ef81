namespace Marrowick.Server;

/// <summary>News: asks for the contest of a run. The feature that owns the run sets it.</summary>
internal sealed record ContestQuestion(int RunId)
{
    public Contest? Contest { get; set; }

    /// <summary>Returns null when the contest is closed to the player or the run is unknown.</summary>
    public static Contest? Ask(Turn turn, int runId)
    {
        var question = new ContestQuestion(runId);
        turn.Tell(question);
        return question.Contest;
    }
}
