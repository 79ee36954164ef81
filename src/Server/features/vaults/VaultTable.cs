namespace Marrowick.Server;

internal sealed record VaultTable(VaultTable.Jar Vault)
{
    /// <param name="Target">So many pearls must be in it before it can be bought.</param>
    /// <param name="Max">It holds no more.</param>
    internal sealed record Jar(int Target, int Max, Hook[] Hooks);

    /// <summary>Something that puts pearls into it.</summary>
    /// <param name="Limit">How often; 0 for no limit.</param>
    internal sealed record Hook(string Type, string UniqueHookId, int Quantity, int Limit = 0);
}
