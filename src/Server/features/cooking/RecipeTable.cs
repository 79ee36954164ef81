namespace Marrowick.Server;

/// <param name="HasAllRecipes">Set by trials.</param>
/// <param name="MostSandDollars">Maximum balance, set by trials: further earnings are lost. 0 for no limit.</param>
internal sealed record RecipeTable(
    RecipeRules[] CookingSupplyUnlocks, bool HasAllRecipes, int MostSandDollars, RecipeTable.BoxPrices Boxes)
{
    internal sealed record BoxPrices(BoxPrice Supply, BoxPrice Station);

    /// <param name="More">Increase for each box already bought.</param>
    internal sealed record BoxPrice(int First, int More);
}
