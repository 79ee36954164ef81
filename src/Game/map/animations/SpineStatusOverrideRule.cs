namespace Marrowick.Game;

/// <summary>Skin and animations of a character while a rule applies.</summary>
public sealed class SpineStatusOverrideRule
{
    public SpawnRule? spawnRule;
    public int skinId;
    public string defaultAnimation = "";
}
