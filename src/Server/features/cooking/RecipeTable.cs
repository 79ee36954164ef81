namespace Marrowick.Server;

/// <param name="HasAllRecipes">For trials.</param>
internal sealed record RecipeTable(
    RecipeRules[] CookingSupplyUnlocks, bool HasAllRecipes, RecipeTable.ConstantRules Constants)
{
    /// <summary>Kitchens come with events.</summary>
    public bool HasKitchens => HasAllRecipes || Constants.CookingEventsEnabled;

    internal sealed record ConstantRules(bool CookingEventsEnabled);
}
