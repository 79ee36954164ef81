namespace Marrowick.Server;

/// <summary>Short clips that players watch for a reward. The server decides which ones are paid.</summary>
internal static class Clips
{
    /// <summary>Maximum of paid clips per day over all placements without a limit of their own.</summary>
    private const int DailyAllowance = 2;

    /// <summary>Id in the table of feature unlocks.</summary>
    private const int Feature = 6;

    /// <summary>Minimum time before a clip can be finished; it lasts six seconds.</summary>
    private const int LeastMilliseconds = 5500;

    private const long MillisecondsPerDay = 24 * 60 * 60 * 1000;

    [AddsTo(AnswerPart.Login)]
    public static object Describe(Turn turn) => new { DailyRewardedAdsAvailable = CountAvailable(turn) };

    /// <summary>Number of clips that can still be paid today.</summary>
    public static int CountAvailable(Turn turn) => Inventory.HasUnlocked(turn, Feature)
        ? Math.Max(DailyAllowance - CountPaid(turn), 0)
        : 0;

    /// <summary>
    /// Starts a clip. The new ticket replaces the previous one. The ticket is null when the clip is not paid.
    /// </summary>
    [Call("game/ad/start")]
    public static StartAnswer Start(Turn turn, StartRequest request)
    {
        if (ClipOffers.Find(request.Type, request.Placement, request.CustomData) is not var (countedAs, rewardId)
            || !IsAllowed(turn, countedAs))
            return new StartAnswer(null);
        var ticket = new ClipTicket(turn.NewId(), countedAs, rewardId, turn.Now);
        turn.State<ClipState>().Ticket = ticket;
        return new StartAnswer(ticket.Id);
    }

    /// <summary>Pays once, even if the call is repeated.</summary>
    [Call("game/ad/finish")]
    public static FinishAnswer Finish(Turn turn, FinishRequest request)
    {
        var state = turn.State<ClipState>();
        if (state.Ticket is not { } ticket || ticket.Id != request.Ticket)
            throw new RefusedException("there is no such clip");
        if (ticket.Payment is { } known)
            return new FinishAnswer(known, CountAvailable(turn));
        if (turn.Now - ticket.StartedAt < LeastMilliseconds)
            throw new RefusedException("the clip is not over yet");

        var payment = new ClipPayment(
            turn.NewId(),
            ticket.CountedAs == ClipOffers.OfferWall ? "OfferWall" : "Video",
            turn.Rules.Get<RewardTable>().ContentsOf(ticket.RewardId),
            DateTexts.Write(turn.Now));
        state.Payments.Add(payment);
        state.Ticket = ticket with { Payment = payment };
        if (!ClipOffers.IsTest(ticket.CountedAs))
        {
            var paid = ReadPaidToday(turn);
            paid[ticket.CountedAs] = paid.GetValueOrDefault(ticket.CountedAs) + 1;
            turn.Tell(new ClipWatched(ticket.CountedAs));
        }
        return new FinishAnswer(payment, CountAvailable(turn));
    }

    private static bool IsAllowed(Turn turn, string countedAs)
    {
        if (ClipOffers.IsTest(countedAs))
            return turn.Options.IsDeveloper;
        if (!Inventory.HasUnlocked(turn, Feature) || countedAs == MailboxClip.Placement && !MailboxClip.IsDue(turn)
            || countedAs == ClipOffers.Continue && !MiniGames.CanGoOn(turn) && !Continues.CanKitchenGoOn(turn))
            return false;
        var limit = turn.Rules.Get<ClipTable>().LimitOf(countedAs);
        return limit is null ? CountAvailable(turn) > 0 : ReadPaidToday(turn).GetValueOrDefault(countedAs) < limit;
    }

    private static int CountPaid(Turn turn)
    {
        var table = turn.Rules.Get<ClipTable>();
        return ReadPaidToday(turn).Where(entry => table.LimitOf(entry.Key) is null).Sum(entry => entry.Value);
    }

    /// <summary>Counts of the current day (UTC).</summary>
    private static Dictionary<string, int> ReadPaidToday(Turn turn)
    {
        var state = turn.State<ClipState>();
        var today = turn.Now / MillisecondsPerDay;
        if (state.Day != today)
            (state.Day, state.PaidToday) = (today, []);
        return state.PaidToday;
    }

    internal sealed record StartRequest(string Type, string Placement, string? CustomData = null);

    /// <param name="Ticket">Null when the clip is not paid.</param>
    internal sealed record StartAnswer(string? Ticket);

    internal sealed record FinishRequest(string Ticket);

    internal sealed record FinishAnswer(ClipPayment Payment, int DailyRewardedAdsAvailable);
}
