namespace Marrowick.Server;

/// <summary>A vault and what the player has in it, as the game knows them.</summary>
/// <param name="RewardsByHook">What has come in now.</param>
internal sealed record VaultAnswer(
    VaultAnswer.Event VaultEvent,
    VaultAnswer.Contents Progress,
    IReadOnlyDictionary<string, ItemQuantity[]> RewardsByHook)
{
    /// <summary>Dates are Unix milliseconds.</summary>
    /// <param name="Active">False for one that is still to come.</param>
    internal sealed record Event(
        int Id, long StartDate, long EndDate, bool Active, int StorePackageId, Goal[] Targets, Source[] Hooks)
    {
        public string LocIdName => "vault:name";

        public string LocIdDescription => LocIdName;

        public string LocIdLongDescription => LocIdName;
    }

    internal sealed record Goal(int CurrencyId, int Target, int Max);

    internal sealed record Source(string Type, string UniqueHookId, int CurrencyId, int Quantity, int Limit)
    {
        public int RefId => 0;
    }

    /// <param name="HookAwardedCount">By the ids of hooks.</param>
    internal sealed record Contents(
        int VaultEventId, ItemQuantity[] Inventory, IReadOnlyDictionary<string, int> HookAwardedCount);
}
