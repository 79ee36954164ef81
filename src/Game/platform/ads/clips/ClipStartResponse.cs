namespace Marrowick.Game;

internal sealed class ClipStartResponse : BaseSuccessResponse
{
    /// <summary>Null when there is no clip that would be paid.</summary>
    public string? Ticket { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Ticket = parser.GetOptString("ticket", null);
    }
}
