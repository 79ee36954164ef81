namespace Marrowick.Game;

public static class ColorUtils
{
    public static bool HasColor(GameEntity entity) => entity.hasColor;

    /// <summary>The first colour among those of the entity and all below it that the predicate takes.</summary>
    public static StationColor GetCustomerColor(
        GameEntity? entity, GameContext context, Func<GameEntity, bool> predicate) =>
        GameNodeUtils.FindFirst(entity, context,
            member => predicate(member) && member is { hasColor: true, color.color: not StationColor.kNone })
            ?.color.color ?? StationColor.kNone;
}
