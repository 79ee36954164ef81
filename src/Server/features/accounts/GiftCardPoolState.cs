namespace Marrowick.Server;

[Saved("giftCardPool")]
internal sealed class GiftCardPoolState
{
    /// <summary>Total value in dollars.</summary>
    public int Given { get; set; }
}
