using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>True while a spawn rule applies.</summary>
public sealed class SpawnRuleMapCondition : MapCondition
{
    [Authored] internal SpawnRule spawnRule;

    public override bool CheckCondition() => spawnRule.IsValid();
}
