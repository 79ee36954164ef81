namespace Marrowick.Game;

/// <summary>A gift card, or what comes in its place when there are none left.</summary>
public sealed class GenerateIAFAmazonIncentivesCodeResponse : CollectRewardsResponse
{
    /// <summary>That of the card.</summary>
    public string? ReferralCode { get; private set; }

    public string? CreationRequestId { get; private set; }

    public string? ErrorCode { get; private set; }

    public string? ErrorType { get; private set; }

    public string? ErrorMessage { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        ReferralCode = parser.GetOptString("gcClaimCode", null);
        CreationRequestId = parser.GetOptString("creationRequestId", null);
        ErrorCode = parser.GetOptString("errorCode", null);
        ErrorType = parser.GetOptString("errorType", null);
        ErrorMessage = parser.GetOptString("errorMessage", null);
    }
}
