namespace Marrowick.Server;

/// <summary>Entitles the player to the reward of one clip.</summary>
/// <param name="CountedAs">Key under which the clip is counted: its placement, or the offer wall.</param>
/// <param name="StartedAt">Unix milliseconds.</param>
/// <param name="Payment">Null until the clip has ended.</param>
internal sealed record ClipTicket(
    string Id, string CountedAs, int RewardId, long StartedAt, ClipPayment? Payment = null);
