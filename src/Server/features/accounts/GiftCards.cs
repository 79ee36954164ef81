namespace Marrowick.Server;

/// <summary>A partner's gift cards. There is no such partner: only a trial hands out one, whose code is worth nothing.</summary>
internal static class GiftCards
{
    private const string CardId = "trial";
    private const string Code = "TRIAL-NO-VALUE-1234";
    private const int Worth = 5;

    /// <summary>What the partner gives to those who invite friends, all together.</summary>
    private const int Pool = 2 * Worth;

    [Call("game/amazon/incentives")]
    public static ListAnswer List(Turn turn)
    {
        if (!IsOn(turn))
            return new ListAnswer([]);
        var code = turn.State<GiftCardState>().IsIssued ? Code : null;
        return new ListAnswer([new Card(CardId, "AmazonIncentives:Card", Worth, FindEnd(turn), code)]);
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

    /// <summary>For having invited as many friends as count. When the partner has given all, the usual reward comes.</summary>
    [Call("game/referral/amazon/code")]
    public static FriendAnswer IssueForFriends(Turn turn)
    {
        if (!IsOn(turn) || !FriendRewards.HasInvitedAll(turn))
            throw new RefusedException("there is no card to give");
        var (state, pool) = (turn.State<FriendState>(), turn.SharedState<GiftCardPoolState>());
        if (!state.HasGiftCard && !state.IsLastRewardPaid && pool.Given + Worth <= Pool)
        {
            pool.Given += Worth;
            state.HasGiftCard = true;
        }
        if (!state.HasGiftCard)
            FriendRewards.PayForAll(turn);
        return new FriendAnswer(turn.Granted, state.HasGiftCard ? Code : null);
    }

    /// <summary>Null without such cards.</summary>
    public static Offer? DescribeForFriends(Turn turn)
    {
        if (!IsOn(turn))
            return null;
        var (hasCard, left) = (turn.State<FriendState>().HasGiftCard, Pool - turn.SharedState<GiftCardPoolState>().Given);
        // Whoever has his card can look at it for ever.
        return new Offer(Worth, hasCard ? Code : null, new Balance(hasCard ? Math.Max(left, Worth) : left));
    }

    [AddsTo(AnswerPart.Overrides)]
    public static object? DescribeEnd(Turn turn) =>
        IsOn(turn) ? new { Constants = new[] { new { Id = "momentsExpiryTimeUTC", Value = FindEnd(turn) / 1000 } } } : null;

    /// <summary>They can be had until the season ends.</summary>
    private static long FindEnd(Turn turn) => Calendar.RunAround(RunKind.Episode, turn.Now).End;

    private static bool IsOn(Turn turn) => turn.Trial is { Name: "giftCards" };

    internal sealed record CodeRequest(string Id);

    internal sealed record CodeAnswer(string GcClaimCode);

    internal sealed record ListAnswer(Card[] IncentivesRewards);

    /// <param name="GcClaimCode">Null when all cards are gone.</param>
    internal sealed record FriendAnswer(ItemQuantity[] Rewards, string? GcClaimCode);

    /// <param name="Code">Null before the player has his card.</param>
    internal sealed record Offer(int Worth, string? Code, Balance Left);

    internal sealed record Balance(int Amount)
    {
        public string CurrencyCode => "USD";
    }

    internal sealed record Card(string Id, string LocIdName, int Amount, long Expires, string? GcClaimCode);
}
