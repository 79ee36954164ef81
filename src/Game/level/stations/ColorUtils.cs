using Marrowick.Engine;

namespace Marrowick.Game;

public static class ColorUtils
{
    /// <summary>In red, green and blue; how opaque they are does not count.</summary>
    public static bool IsDarker(Colour candidateColor, Colour thresholdColor) =>
        candidateColor.R < thresholdColor.R && candidateColor.G < thresholdColor.G && candidateColor.B < thresholdColor.B;

    public static bool HasColor(GameEntity entity) => entity.hasColor;

    /// <summary>The first colour among those of the entity and all below it that the predicate takes.</summary>
    public static StationColor GetCustomerColor(
        GameEntity? entity, GameContext context, Func<GameEntity, bool> predicate) =>
        GameNodeUtils.FindFirst(entity, context,
            member => predicate(member) && member is { hasColor: true, color.color: not StationColor.kNone })
            ?.color.color ?? StationColor.kNone;
}
