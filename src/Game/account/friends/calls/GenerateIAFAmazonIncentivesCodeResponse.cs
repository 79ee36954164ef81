namespace Marrowick.Game;

/// <summary>Gift card, or its replacement when none are left.</summary>
public sealed class GenerateIAFAmazonIncentivesCodeResponse : GenerateAmazonIncentivesCodeResponse
{
    public string? CreationRequestId { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        CreationRequestId = parser.GetOptString("creationRequestId", null);
    }
}
