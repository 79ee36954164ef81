namespace Marrowick.Server;

internal sealed record VaultTable(VaultTable.Jar Vault)
{
    /// <param name="Target">Number of pearls from which on it can be bought.</param>
    /// <param name="Max">Capacity.</param>
    internal sealed record Jar(int Target, int Max, Hook[] Hooks);

    /// <summary>Action that adds pearls.</summary>
    /// <param name="Limit">Maximum number of times; 0 for no limit.</param>
    internal sealed record Hook(string Type, string UniqueHookId, int Quantity, int Limit = 0);
}
