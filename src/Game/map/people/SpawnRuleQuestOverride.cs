using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Replaces a character's spawn rule while this component is enabled and its quests are active.</summary>
public sealed class SpawnRuleQuestOverride : Component
{
    /// <summary>Name of the character's template.</summary>
    [Authored] internal string characterPrefabName = "";

    [Authored] internal string[] questLookups = [];

    /// <summary>Applies regardless of the quests.</summary>
    [Authored] internal bool alwaysOverrideIfEnabled;

    /// <summary>True to remove the character. Otherwise this object is the character's region.</summary>
    [Authored] internal bool notSpawned;

    public SpawnRule? spawnRule { get; private set; }

    public string CharacterPrefabName => characterPrefabName;

    protected override void Enabled()
    {
        spawnRule = new SpawnRule
        {
            when = alwaysOverrideIfEnabled ? SpawnRule.When.Always : SpawnRule.When.QuestActive,
            argStrings = questLookups,
            spawnRegionName = notSpawned ? SpawnRule.NotSpawned : SceneObject.Name,
        };
        var manager = MapCharacterManager.Instance;
        if (manager != null)
            manager.RegisterSpawnRuleQuestOverride(this);
    }

    protected override void Disabled()
    {
        if (MapCharacterManager.InstanceExists)
            MapCharacterManager.Instance!.UnregisterSpawnRuleQuestOverride(this);
    }
}
