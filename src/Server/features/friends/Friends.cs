namespace Marrowick.Server;

/// <summary>
/// Players invite friends by a link with their code. Both get a reward when the friend joins, and another when the
/// friend has earned enough stars.
/// </summary>
internal static class Friends
{
    private const int Unlock = 23;

    [Call("game/referral")]
    public static InviterAnswer Show(Turn turn) =>
        new(Inventory.HasUnlocked(turn, Unlock) ? InviterAnswer.Describe(turn) : null);

    /// <summary>Called when the player copies the link.</summary>
    [Call("game/referral/metrics/invite/sent")]
    public static InviterAnswer CountLink(Turn turn) => Show(turn);

    /// <summary>Records that the player has followed an invitation link.</summary>
    [Call("game/referral/link")]
    public static LinkAnswer Link(Turn turn, LinkRequest request)
    {
        WrongCodes.Check(turn, CodeKind.Invitation, turn.PlayerId);
        var code = request.InviteReferralCode.Trim().ToUpperInvariant();
        if (turn.SharedState<InvitationCodeState>().Owners.GetValueOrDefault(code) is not { } inviter)
        {
            WrongCodes.Add(turn, CodeKind.Invitation, turn.PlayerId);
            return new LinkAnswer(false, null);
        }
        var (rules, own, his) =
            (turn.Rules.Get<FriendTable>().Friends, turn.State<FriendState>(), turn.StateOf<FriendState>(inviter));
        // Repeated call: the earlier answer may have been lost.
        if (own.Inviter?.PlayerId == inviter)
            return new LinkAnswer(true, InviteeData.Describe(turn));
        var stars = CountStars(turn);
        if (inviter == turn.PlayerId || own.Inviter is not null || stars >= rules.Stars
            || his.Inviter?.PlayerId == turn.PlayerId || his.Invited.Count >= rules.Invited.Length)
            return new LinkAnswer(false, null);
        var until = turn.Now + rules.Days * Calendar.MillisecondsPerDay;
        own.Inviter = new FriendState.Friendship { PlayerId = inviter, Until = until, Stars = stars };
        his.Invited.Add(new FriendState.Friendship { PlayerId = turn.PlayerId, Until = until, Stars = stars });
        return new LinkAnswer(true, InviteeData.Describe(turn));
    }

    /// <summary>Always describes the current player.</summary>
    [Call("game/referral/invitee")]
    public static InviteeAnswer ShowInvitation(Turn turn, InviteeRequest request) =>
        new(request.InviteeId == turn.PlayerId ? InviteeData.Describe(turn) : null);

    /// <summary>Returns whether the invited player has earned enough stars in time.</summary>
    public static bool HasReachedMilestone(Turn turn, FriendState.Friendship friendship) =>
        friendship.Stars >= turn.Rules.Get<FriendTable>().Friends.Stars;

    /// <summary>Reached rewards never expire.</summary>
    public static long FindEnd(Turn turn, FriendState.Friendship friendship) => HasReachedMilestone(turn, friendship)
        ? Math.Max(friendship.Until, turn.Now + Calendar.MillisecondsPerDay)
        : friendship.Until;

    /// <summary>Returns the player's permanent code, and creates it if needed.</summary>
    public static string FindCode(Turn turn)
    {
        var (state, owners) = (turn.State<FriendState>(), turn.SharedState<InvitationCodeState>().Owners);
        while (state.Code == "" && Secrets.MakeCode() is var code)
        {
            if (owners.TryAdd(code, turn.PlayerId))
                state.Code = code;
        }
        return state.Code;
    }

    /// <summary>Returns whether no other game can use this server. The trials of invitations pretend that some do.</summary>
    public static bool IsAlone(Turn turn) =>
        turn.Options.HasOneGame && turn.Trial is not { Name: "friends" or "giftCards" };

    /// <summary>
    /// No friend could join a server with one game. Invitations stay until the player has the rewards for friends who
    /// joined on a shared server, which uses the same save.
    /// </summary>
    [AddsTo(AnswerPart.Overrides)]
    public static object? DisableIfAlone(Turn turn) =>
        IsAlone(turn) && !FriendRewards.AreWaiting(turn)
            ? new { Constants = new[] { new { Id = "inviteAFriendEnabled", Value = 0 } } }
            : null;

    [AddsTo(AnswerPart.Player)]
    public static object Describe(Turn turn) =>
        new { InvitorId = turn.State<FriendState>().Inviter?.PlayerId ?? "" };

    [Listener]
    public static void CountNewStars(Turn turn, LevelFinished shift)
    {
        if (turn.State<FriendState>().Inviter is not { } own || own.Until <= turn.Now || shift.NewGoals.Length == 0)
            return;
        own.Stars = CountStars(turn);
        if (turn.StateOf<FriendState>(own.PlayerId).Invited.Find(friend => friend.PlayerId == turn.PlayerId) is { } his)
            his.Stars = own.Stars;
    }

    /// <summary>Removes the deleted player's id. The friends keep their rewards.</summary>
    [Listener]
    public static void Forget(Turn turn, PlayerDeleted player)
    {
        var state = turn.State<FriendState>();
        turn.SharedState<InvitationCodeState>().Owners.Remove(state.Code);
        var inviters = state.Invited.Select(friend => turn.StateOf<FriendState>(friend.PlayerId).Inviter);
        var places = state.Inviter is { } inviter ? turn.StateOf<FriendState>(inviter.PlayerId).Invited : [];
        foreach (var place in inviters.Concat(places).Where(place => place?.PlayerId == turn.PlayerId))
            place!.PlayerId = turn.NewId();
    }

    private static int CountStars(Turn turn) => VenueProgress.Read(turn).Sum(venue => venue.TotalStarsEarned);

    internal sealed record LinkRequest(string InviteReferralCode);

    internal sealed record LinkAnswer(bool IsReferralAccepted, InviteeData? InviteeData);

    internal sealed record InviteeRequest(string InviteeId);

    internal sealed record InviteeAnswer(InviteeData? InviteeData);
}
