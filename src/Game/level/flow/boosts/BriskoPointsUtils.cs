namespace Marrowick.Game;

public static class BriskoPointsUtils
{
    /// <summary>Good service fills the brisko meter. No level has one yet.</summary>
    [Unbuilt("boosts")]
    public static void Add(GameEntity? entity, float amount, GameContext context) { }
}
