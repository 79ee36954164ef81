namespace Marrowick.Server;

[Saved("clips")]
internal sealed class ClipState
{
    /// <summary>For the clip that was started last.</summary>
    public ClipTicket? Ticket { get; set; }

    /// <summary>What clips have earned and the player has not received yet. It never expires.</summary>
    public List<ClipPayment> Payments { get; set; } = [];

    /// <summary>The day of <see cref="PaidToday"/>, counted from 1970.</summary>
    public long Day { get; set; }

    /// <summary>How many clips were paid, by <see cref="ClipTicket.CountedAs"/>.</summary>
    public Dictionary<string, int> PaidToday { get; set; } = [];
}
