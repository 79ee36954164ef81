namespace Marrowick.Game;

public static class BriskoPointsUtils
{
    /// <summary>Good service fills the brisko meter. No level has one yet.</summary>
    [Unbuilt("boosts")]
    public static void Add(GameEntity? entity, float amount, GameContext context) { }

    /// <summary>The first of the guests earns them.</summary>
    public static void AddPointsForOrderInCookingLevel(
        bool allRequestsFulfilled, List<GameEntity> customers, GameContext context)
    {
        if (customers.Count == 0 || !CookingUtils.IsInCookingLevel())
            return;
        var constants = StaticConfigController.Instance.GetConstants()!;
        Add(
            customers[0],
            allRequestsFulfilled
                ? constants.cookingFrenzyPointsServeCompleteOrder
                : constants.cookingFrenzyPointsServePartialOrder,
            context);
    }
}
