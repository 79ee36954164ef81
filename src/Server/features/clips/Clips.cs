namespace Marrowick.Server;

/// <summary>Short clips that pay a little. The server decides which are paid, and what they pay.</summary>
internal static class Clips
{
    /// <summary>Each day, at all placements together. The offer wall is not counted.</summary>
    private const int DailyAllowance = 2;

    /// <summary>In the table of feature unlocks.</summary>
    private const int Feature = 6;

    /// <summary>A clip takes six seconds.</summary>
    private const int LeastMilliseconds = 5500;

    private const long MillisecondsPerDay = 24 * 60 * 60 * 1000;

    [AddsTo(AnswerPart.Login)]
    public static object Describe(Turn turn) => new { DailyRewardedAdsAvailable = CountAvailable(turn) };

    /// <summary>How many more the player may be paid for today.</summary>
    public static int CountAvailable(Turn turn) => Inventory.HasUnlocked(turn, Feature)
        ? Math.Max(DailyAllowance - CountPaid(turn), 0)
        : 0;

    /// <summary>
    /// A player has one ticket; a new one takes its place. An honest game may ask for a clip that is not paid: it gets
    /// an answer without a ticket.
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

    /// <summary>Pays once, however often the game asks.</summary>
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
        return (limit is null || ReadPaidToday(turn).GetValueOrDefault(countedAs) < limit)
            && (countedAs == ClipOffers.OfferWall || CountAvailable(turn) > 0);
    }

    private static int CountPaid(Turn turn) =>
        ReadPaidToday(turn).Where(entry => entry.Key != ClipOffers.OfferWall).Sum(entry => entry.Value);

    /// <summary>Begins anew at midnight, UTC.</summary>
    private static Dictionary<string, int> ReadPaidToday(Turn turn)
    {
        var state = turn.State<ClipState>();
        var today = turn.Now / MillisecondsPerDay;
        if (state.Day != today)
            (state.Day, state.PaidToday) = (today, []);
        return state.PaidToday;
    }

    internal sealed record StartRequest(string Type, string Placement, string? CustomData = null);

    /// <param name="Ticket">Null when there is no paid clip just now.</param>
    internal sealed record StartAnswer(string? Ticket);

    internal sealed record FinishRequest(string Ticket);

    internal sealed record FinishAnswer(ClipPayment Payment, int DailyRewardedAdsAvailable);
}
