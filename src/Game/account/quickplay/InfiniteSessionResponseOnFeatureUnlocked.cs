namespace Marrowick.Game;

/// <summary>The session is read from it by listeners.</summary>
public sealed class InfiniteSessionResponseOnFeatureUnlocked : BaseSuccessResponse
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
        ParseTutorialsAdded(parser);
    }

    private sealed class Listeners
    {
        public Action<DictParser>? ParseResponse;
    }
}
