namespace Marrowick.Server;

/// <summary>The right to be paid for one clip.</summary>
/// <param name="CountedAs">The placement, or the offer wall as a whole.</param>
/// <param name="StartedAt">Unix milliseconds.</param>
/// <param name="Payment">Null until the clip is over.</param>
internal sealed record ClipTicket(
    string Id, string CountedAs, int RewardId, long StartedAt, ClipPayment? Payment = null);
