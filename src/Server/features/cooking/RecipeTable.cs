namespace Marrowick.Server;

/// <param name="HasAllRecipes">For trials.</param>
internal sealed record RecipeTable(RecipeRules[] CookingSupplyUnlocks, bool HasAllRecipes, RecipeTable.BoxPrices Boxes)
{
    internal sealed record BoxPrices(BoxPrice Supply, BoxPrice Station);

    /// <param name="More">On top for each that the player has bought.</param>
    internal sealed record BoxPrice(int First, int More);
}
