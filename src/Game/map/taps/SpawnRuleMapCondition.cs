using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Holds while a rule by which characters come does.</summary>
public sealed class SpawnRuleMapCondition : MapCondition
{
    [Authored] internal SpawnRule? spawnRule;

    public override bool CheckCondition() => spawnRule is not null && spawnRule.IsValid();
}
