namespace Marrowick.Game;

/// <summary>Contents of the player's vault. Has the id of the event.</summary>
public sealed class VaultEventState(DictParser parser) : ObjectWithIntId(parser.GetInt("vaultEventId"))
{
    public static readonly Func<DictParser, VaultEventState> Parse = parser => new(parser);

    public ItemQuantity[] m_Inventory = ReadInventory(parser);

    /// <summary>Number of rewards granted by each hook id.</summary>
    public Dictionary<string, int> m_HookAwardedCounts = ReadCounts(parser);

    // Not cached, as items keep a reference to the currency of their configuration.
    public static ItemQuantity EmptyVaultItemQuantity =>
        new(AwardableItemType.Currency, (int)StaticConfig.CurrencyType.kGold, 0);

    public int eventId => id;

    private static ItemQuantity[] ReadInventory(DictParser parser) =>
        parser.GetParsedObjects("inventory", ItemQuantity.Parse) is { Length: > 0 } inventory
            ? inventory
            : [EmptyVaultItemQuantity];

    private static Dictionary<string, int> ReadCounts(DictParser parser)
    {
        var counts = new DictParser(parser.GetOptDict("hookAwardedCount", null), "VaultEventState.hookAwardedCount");
        return (counts.SourceDict ?? []).Keys.ToDictionary(hookId => hookId, counts.GetInt);
    }
}
