namespace Marrowick.Server;

/// <summary>A partner's gift cards. There is no such partner: only a trial hands out one, whose code is worth nothing.</summary>
internal static class GiftCards
{
    private const string CardId = "trial";
    private const string Code = "TRIAL-NO-VALUE-1234";
    private const int Worth = 5;

    [Call("game/amazon/incentives")]
    public static ListAnswer List(Turn turn)
    {
        if (!IsOn(turn))
            return new ListAnswer([]);
        var code = turn.State<GiftCardState>().IsIssued ? Code : null;
        var expires = turn.Now + 30 * Calendar.MillisecondsPerDay;
        return new ListAnswer([new Card(CardId, "AmazonIncentives:Card", Worth, expires, code)]);
    }

    /// <summary>The same when it is asked for again.</summary>
    [Call("game/amazon/incentives/code")]
    public static CodeAnswer Issue(Turn turn, CodeRequest request)
    {
        if (!IsOn(turn) || request.Id != CardId)
            throw new RefusedException("there is no such card");
        turn.State<GiftCardState>().IsIssued = true;
        return new CodeAnswer(Code);
    }

    private static bool IsOn(Turn turn) => turn.Trial is { Name: "giftCards" };

    internal sealed record CodeRequest(string Id);

    internal sealed record CodeAnswer(string GcClaimCode);

    internal sealed record ListAnswer(Card[] IncentivesRewards);

    internal sealed record Card(string Id, string LocIdName, int Amount, long Expires, string? GcClaimCode);
}
