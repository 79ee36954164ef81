using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Effect of a rule on the object.</summary>
public sealed class SpawnRuleFilter
{
    [Authored] internal SpawnRule? spawnRule;

    /// <summary>False to remove the object.</summary>
    [Authored] internal bool enable;
}
