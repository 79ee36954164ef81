using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What becomes of a thing while a rule holds.</summary>
public sealed class SpawnRuleFilter
{
    [Authored] internal SpawnRule? spawnRule;

    /// <summary>False takes the thing away.</summary>
    [Authored] internal bool enable;
}
