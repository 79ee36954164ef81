/*
 * Holds the payments listed by the server, as an empty array until ParseResponse has read them.
 */
namespace Marrowick.Game;

public sealed class UnredeemedPaymentsResponse : BaseSuccessResponse
{
    public PlayerPayment[] Payments { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Payments = parser.GetParsedObjects("payments", PlayerPayment.Parse);
    }
}
