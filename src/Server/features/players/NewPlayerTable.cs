namespace Marrowick.Server;

/// <summary>What a new player has.</summary>
internal sealed record NewPlayerTable(NewPlayerTable.Belongings NewPlayer)
{
    internal sealed record Belongings(int Energy, int EnergyCap, ItemQuantity[] Inventory, int[] Outfit);
}
