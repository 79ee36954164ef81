namespace Marrowick.Game;

/// <summary>A gift card, or what comes in its place when there are none left.</summary>
public sealed class GenerateIAFAmazonIncentivesCodeResponse : GenerateAmazonIncentivesCodeResponse
{
    public string? CreationRequestId { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        CreationRequestId = parser.GetOptString("creationRequestId", null);
    }
}
