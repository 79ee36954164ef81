namespace Marrowick.Server;

/// <param name="HasAllRecipes">For trials.</param>
internal sealed record RecipeTable(RecipeRules[] CookingSupplyUnlocks, bool HasAllRecipes);
