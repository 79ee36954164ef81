namespace Marrowick.Server;

/// <param name="Happiness">With which it comes, in percent.</param>
/// <param name="QueueDelayInMilliseconds">Until the next party comes.</param>
/// <param name="Loot">What it leaves beside the money.</param>
internal sealed record Party(
    int Id,
    int Happiness,
    int HappinessDecayInMilliseconds,
    int QueueDelayInMilliseconds,
    Guest[] Members,
    Order[] Orders,
    ItemQuantity[] Loot)
{
    public bool Has(int characterId) => Array.Exists(Members, guest => guest.CharacterId == characterId);
}
