namespace Marrowick.Server;

/// <summary>Items that a new player starts with.</summary>
internal sealed record NewPlayerTable(NewPlayerTable.Belongings NewPlayer)
{
    internal sealed record Belongings(int Energy, int EnergyCap, ItemQuantity[] Inventory, int[] Outfit);
}
