/*
 * Sends postcards and reports on them, as a small feature wired up by attributes alone. Send
 * writes to the player's state and the shared one, then pays and grants; Open turns the postcard
 * into currency, CountPayments counts payments, and TellNews adds the totals to answers.
 */
namespace Marrowick.Server.Tests;

/// <summary>Feature that uses every attribute, found by the server automatically.</summary>
internal static class Postcards
{
    [Call("game/postcards/send")]
    public static SendAnswer Send(Turn turn, SendRequest request)
    {
        var state = turn.State<PostcardState>();
        var everybody = turn.SharedState<PostcardState>();
        state.Sent.Add(request.To);
        everybody.Sent.Add(request.To);
        turn.Pay(ItemQuantity.Coins(10));
        turn.Grant(new ItemQuantity("postcard", 1, 1));
        // Read after the grant, so that the rewards include it.
        return new SendAnswer(turn.Granted, state.Sent.Count, everybody.Sent.Count);
    }

    /// <summary>
    /// Clears the player's own list only; the shared list and the payment count stay.
    /// </summary>
    [Call("cheats/postcards/lose")]
    public static void Lose(Turn turn) => turn.State<PostcardState>().Sent.Clear();

    [Listener]
    public static void CountPayments(Turn turn, ItemsPaid paid) => turn.State<PostcardState>().Payments++;

    /// <summary>Each comes with a stamp.</summary>
    [Grants("postcard")]
    public static IEnumerable<ItemQuantity> Open(Turn turn, ItemQuantity postcard) =>
        [new("currency", 2, postcard.Quantity)];

    /// <summary>
    /// Adds nothing until the player has made a first payment.
    /// </summary>
    [AddsTo(AnswerPart.Every)]
    public static object? TellNews(Turn turn) =>
        turn.State<PostcardState>() is { Payments: > 0 } state
            ? new { PostcardNews = new[] { new { Id = 1, state.Payments, Sent = state.Sent.Count } } }
            : null;

    internal sealed record SendRequest(string To);

    internal sealed record SendAnswer(ItemQuantity[] Rewards, int Sent, int SentByAll);
}
