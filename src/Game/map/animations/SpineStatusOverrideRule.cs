namespace Marrowick.Game;

/// <summary>What somebody in town wears and does while a rule holds.</summary>
public sealed class SpineStatusOverrideRule
{
    public SpawnRule? spawnRule;
    public int skinId;
    public string defaultAnimation = "";
}
