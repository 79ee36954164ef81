namespace Marrowick.Server;

[Saved("giftCardPool")]
internal sealed class GiftCardPoolState
{
    /// <summary>Dollars.</summary>
    public int Given { get; set; }
}
