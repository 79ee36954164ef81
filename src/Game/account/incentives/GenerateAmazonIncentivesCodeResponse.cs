namespace Marrowick.Game;

/// <summary>Code of a gift card, or the reason why there is none.</summary>
public class GenerateAmazonIncentivesCodeResponse : CollectRewardsResponse
{
    /// <summary>Code of the gift card.</summary>
    public string? ReferralCode { get; private set; }

    public string? ErrorCode { get; private set; }

    public string? ErrorType { get; private set; }

    public string? ErrorMessage { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        ReferralCode = parser.GetOptString("gcClaimCode", null);
        ErrorCode = parser.GetOptString("errorCode", null);
        ErrorType = parser.GetOptString("errorType", null);
        ErrorMessage = parser.GetOptString("errorMessage", null);
    }
}
