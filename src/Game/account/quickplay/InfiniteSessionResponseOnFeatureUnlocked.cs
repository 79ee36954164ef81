/*
 * Runs the base parsing first, then passes the parser to listeners such as
 * InfinitePlaySessionResponseParser.ParseOrLock, and reads added tutorials last.
 */
namespace Marrowick.Game;

/// <summary>The session is read from it by listeners.</summary>
public sealed partial class InfiniteSessionResponseOnFeatureUnlocked : BaseSuccessResponse
{
    [PerGame]
    public static partial event Action<DictParser> OnParseResponse;

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        InvokeUtils.ProtectedInvoke(OnParseResponseListeners, parser);
        ParseTutorialsAdded(parser);
    }
}
