/*
 * Hands the parser to the listeners of a static event during ParseResponse, after the base fields,
 * so nothing is stored on the instance.
 */
namespace Marrowick.Game;

/// <summary>Empty, as listeners parse the session themselves.</summary>
public sealed partial class CheatsInfiniteChapterSetResponse : BaseSuccessResponse
{
    [PerGame]
    public static partial event Action<DictParser> OnParseResponse;

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        InvokeUtils.ProtectedInvoke(OnParseResponseListeners, parser);
    }
}
