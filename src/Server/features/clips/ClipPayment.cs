namespace Marrowick.Server;

/// <summary>What a clip has earned.</summary>
/// <param name="Type">"Video" or "OfferWall".</param>
internal sealed record ClipPayment(string Id, string Type, ItemQuantity[] Items, string Date)
{
    /// <summary>A payment is removed as soon as the player has received it.</summary>
    public bool Redeemed => false;
}
