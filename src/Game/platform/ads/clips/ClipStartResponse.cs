/*
 * Reads the optional ticket, without which LocalAdsModule does not play a clip for a reward.
 */
namespace Marrowick.Game;

internal sealed class ClipStartResponse : BaseSuccessResponse
{
    /// <summary>Null when no reward is available.</summary>
    public string? Ticket { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Ticket = parser.GetOptString("ticket", null);
    }
}
