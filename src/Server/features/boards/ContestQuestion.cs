namespace Marrowick.Server;

/// <summary>News: somebody asks what players compete in during a run. The feature that knows it answers.</summary>
internal sealed record ContestQuestion(int RunId)
{
    public Contest? Contest { get; set; }

    /// <summary>Null when it is not open to the player, or nobody knows such a run.</summary>
    public static Contest? Ask(Turn turn, int runId)
    {
        var question = new ContestQuestion(runId);
        turn.Tell(question);
        return question.Contest;
    }
}
