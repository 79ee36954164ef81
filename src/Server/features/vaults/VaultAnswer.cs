namespace Marrowick.Server;

/// <summary>Vault and its contents, as sent to the game.</summary>
/// <param name="RewardsByHook">Pearls added by this call.</param>
internal sealed record VaultAnswer(
    VaultAnswer.Event VaultEvent,
    VaultAnswer.Contents Progress,
    IReadOnlyDictionary<string, ItemQuantity[]> RewardsByHook)
{
    /// <summary>Times are Unix milliseconds.</summary>
    /// <param name="Active">False for an upcoming one.</param>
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

    /// <param name="HookAwardedCount">Counts by hook id.</param>
    internal sealed record Contents(
        int VaultEventId, ItemQuantity[] Inventory, IReadOnlyDictionary<string, int> HookAwardedCount);
}
