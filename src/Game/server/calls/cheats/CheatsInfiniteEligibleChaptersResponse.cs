namespace Marrowick.Game;

/// <summary>Empty, as listeners parse the chapters themselves.</summary>
public sealed class CheatsInfiniteEligibleChaptersResponse : BaseSuccessResponse
{
    public static event Action<DictParser> OnParseResponse
    {
        add => GameState.Of<Listeners>().ParseResponse += value;
        remove => GameState.Of<Listeners>().ParseResponse -= value;
    }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().ParseResponse, parser);
    }

    private sealed class Listeners
    {
        public Action<DictParser>? ParseResponse;
    }
}
