namespace Marrowick.Server;

/// <param name="HasAllRecipes">For trials.</param>
/// <param name="MostSandDollars">For trials: what shifts pay beyond that is lost. 0 for any number.</param>
internal sealed record RecipeTable(
    RecipeRules[] CookingSupplyUnlocks, bool HasAllRecipes, int MostSandDollars, RecipeTable.BoxPrices Boxes)
{
    internal sealed record BoxPrices(BoxPrice Supply, BoxPrice Station);

    /// <param name="More">On top for each that the player has bought.</param>
    internal sealed record BoxPrice(int First, int More);
}
