namespace Marrowick.Server;

[Saved("clips")]
internal sealed class ClipState
{
    /// <summary>Ticket of the last started clip.</summary>
    public ClipTicket? Ticket { get; set; }

    /// <summary>Rewards that the player has not received yet. They never expire.</summary>
    public List<ClipPayment> Payments { get; set; } = [];

    /// <summary>Day of <see cref="PaidToday"/>, counted from 1970.</summary>
    public long Day { get; set; }

    /// <summary>Number of paid clips by <see cref="ClipTicket.CountedAs"/>.</summary>
    public Dictionary<string, int> PaidToday { get; set; } = [];
}
