using Marrowick.Engine;

namespace Marrowick.Game;

public static class ColorUtils
{
    /// <summary>Compares red, green and blue; ignores opacity.</summary>
    public static bool IsDarker(Colour candidateColor, Colour thresholdColor) =>
        candidateColor.R < thresholdColor.R && candidateColor.G < thresholdColor.G && candidateColor.B < thresholdColor.B;

    public static bool HasColor(GameEntity entity) => entity.hasColor;

    /// <summary>Returns the first matching colour on the entity or its descendants.</summary>
    public static StationColor GetCustomerColor(
        GameEntity? entity, GameContext context, Func<GameEntity, bool> predicate) =>
        GameNodeUtils.FindFirst(entity, context,
            member => predicate(member) && member is { hasColor: true, color.color: not StationColor.kNone })
            ?.color.color ?? StationColor.kNone;
}
