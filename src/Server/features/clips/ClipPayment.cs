namespace Marrowick.Server;

/// <summary>Reward of a watched clip.</summary>
/// <param name="Type">"Video" or "OfferWall".</param>
internal sealed record ClipPayment(string Id, string Type, ItemQuantity[] Items, string Date)
{
    /// <summary>Always false: redeemed payments are removed.</summary>
    public bool Redeemed => false;
}
