namespace Marrowick.Game;

[Unbuilt("boosts")]
public static class ColorMatchUtils
{
    /// <summary>Two things of the same colour please a party. No table has a colour yet.</summary>
    public static void CheckColorMatch(GameEntity entity, GameEntity? otherEntity, GameContext context) { }
}
