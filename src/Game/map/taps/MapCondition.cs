using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Has to hold, or the <see cref="MapTap"/> on its object hears of nothing.</summary>
public abstract class MapCondition : Component
{
    public static bool CheckConditions(IEnumerable<MapCondition>? conditions) =>
        conditions is null || conditions.All(static condition => condition == null || condition.CheckCondition());

    public abstract bool CheckCondition();
}
