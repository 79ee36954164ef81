using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>What counts in this level, and how much of it each star takes.</summary>
[Unique, PlainView]
public sealed class WinConditionComponent : Cloneable, IComponent
{
    public Level.WinConditionType conditionType;
    public Level.WinCondition[] winConditionsForStar = [];
}
