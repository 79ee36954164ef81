/*
 * Lists the payments that finished clips left in ClipState and turns them into items, removing
 * each one as it is redeemed.
 */
using System.Text.Json.Nodes;

namespace Marrowick.Server;

/// <summary>Hands out the rewards of watched clips.</summary>
internal static class ClipPayments
{
    [Call("game/payment/unredeemed/get")]
    public static OpenAnswer FindOpen(Turn turn) => new(turn.State<ClipState>().Payments);

    /// <summary>Skips payments that are already redeemed or belong to others.</summary>
    [Call("game/payment/redeem")]
    public static RedeemAnswer Redeem(Turn turn, RedeemRequest request)
    {
        var open = turn.State<ClipState>().Payments;
        // Filters the stored payments, so an id sent twice still pays once and unknown ids are
        // ignored. The result is a separate list, which the removal below leaves intact for the
        // grant.
        var due = open.FindAll(payment => request.PaymentIds.Contains(payment.Id));
        open.RemoveAll(due.Contains);
        turn.Grant(due.SelectMany(payment => payment.Items));
        return new RedeemAnswer(turn.Granted, turn.Describe(AnswerPart.Player));
    }

    internal sealed record OpenAnswer(List<ClipPayment> Payments);

    internal sealed record RedeemRequest(string[] PaymentIds);

    internal sealed record RedeemAnswer(ItemQuantity[] Rewards, JsonObject Player);
}
