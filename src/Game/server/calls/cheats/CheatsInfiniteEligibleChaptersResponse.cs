/*
 * Raises a static event with the raw parser while the response is being parsed; listeners read the
 * chapters from it, as no property here keeps them.
 */
namespace Marrowick.Game;

/// <summary>Empty, as listeners parse the chapters themselves.</summary>
public sealed partial class CheatsInfiniteEligibleChaptersResponse : BaseSuccessResponse
{
    [PerGame]
    public static partial event Action<DictParser> OnParseResponse;

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        InvokeUtils.ProtectedInvoke(OnParseResponseListeners, parser);
    }
}
