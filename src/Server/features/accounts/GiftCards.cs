namespace Marrowick.Server;

/// <summary>Gift cards of a partner. They exist only in a trial, and their code is worthless.</summary>
internal static class GiftCards
{
    private const string CardId = "trial";
    private const string Code = "TRIAL-NO-VALUE-1234";
    private const int Worth = 5;

    /// <summary>Total value in dollars of all cards for inviting friends.</summary>
    private const int Pool = 2 * Worth;

    [Call("game/amazon/incentives")]
    public static ListAnswer List(Turn turn)
    {
        if (!IsOn(turn))
            return new ListAnswer([]);
        var code = turn.State<GiftCardState>().IsIssued ? Code : null;
        return new ListAnswer([new Card(CardId, "AmazonIncentives:Card", Worth, FindEnd(turn), code)]);
    }

    /// <summary>Returns the same card when called again.</summary>
    [Call("game/amazon/incentives/code")]
    public static CodeAnswer Issue(Turn turn, CodeRequest request)
    {
        if (!IsOn(turn) || request.Id != CardId)
            throw new RefusedException("there is no such card");
        turn.State<GiftCardState>().IsIssued = true;
        return new CodeAnswer(Code);
    }

    /// <summary>
    /// Reward for inviting the required number of friends. Once the partner's budget is spent, the usual reward is paid
    /// instead.
    /// </summary>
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

    /// <summary>Returns null when there are no cards.</summary>
    public static Offer? DescribeForFriends(Turn turn)
    {
        if (!IsOn(turn))
            return null;
        var (hasCard, left) = (turn.State<FriendState>().HasGiftCard, Pool - turn.SharedState<GiftCardPoolState>().Given);
        // Players who have a card can always look at it.
        return new Offer(Worth, hasCard ? Code : null, new Balance(hasCard ? Math.Max(left, Worth) : left));
    }

    [AddsTo(AnswerPart.Overrides)]
    public static object? DescribeEnd(Turn turn) =>
        IsOn(turn) ? new { Constants = new[] { new { Id = "momentsExpiryTimeUTC", Value = FindEnd(turn) / 1000 } } } : null;

    /// <summary>Cards are available until the season ends.</summary>
    private static long FindEnd(Turn turn) => Calendar.RunAround(RunKind.Episode, turn.Now).End;

    private static bool IsOn(Turn turn) => turn.Trial is { Name: "giftCards" };

    internal sealed record CodeRequest(string Id);

    internal sealed record CodeAnswer(string GcClaimCode);

    internal sealed record ListAnswer(Card[] IncentivesRewards);

    /// <param name="GcClaimCode">Null when no cards are left.</param>
    internal sealed record FriendAnswer(ItemQuantity[] Rewards, string? GcClaimCode);

    /// <param name="Code">Null until the player has a card.</param>
    internal sealed record Offer(int Worth, string? Code, Balance Left);

    internal sealed record Balance(int Amount)
    {
        public string CurrencyCode => "USD";
    }

    internal sealed record Card(string Id, string LocIdName, int Amount, long Expires, string? GcClaimCode);
}
