using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Condition for the <see cref="MapTap"/> on the same object, which ignores taps while it is false.</summary>
public abstract class MapCondition : Component
{
    public static bool CheckConditions(IEnumerable<MapCondition>? conditions) =>
        conditions is null || conditions.All(static condition => condition == null || condition.CheckCondition());

    public abstract bool CheckCondition();
}
