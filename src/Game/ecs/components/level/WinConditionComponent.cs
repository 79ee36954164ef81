using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Goal of the level and the amount needed for each star.</summary>
[Unique, PlainView]
public sealed class WinConditionComponent : Cloneable, IComponent
{
    public Level.WinConditionType conditionType;
    public Level.WinCondition[] winConditionsForStar = [];
}
