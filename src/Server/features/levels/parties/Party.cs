namespace Marrowick.Server;

/// <param name="Happiness">Initial happiness in percent.</param>
/// <param name="QueueDelayInMilliseconds">Delay before the next party arrives.</param>
/// <param name="Loot">Items that it leaves besides coins.</param>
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
