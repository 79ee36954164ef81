using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>While it is there and its quests are active, somebody follows its rule instead of his own.</summary>
public sealed class SpawnRuleQuestOverride : Component
{
    /// <summary>As his template is called.</summary>
    [Authored] internal string characterPrefabName = "";

    [Authored] internal string[] questLookups = [];

    /// <summary>Whatever its quests say.</summary>
    [Authored] internal bool alwaysOverrideIfEnabled;

    /// <summary>He stays away. Otherwise this object is the region that he lives in.</summary>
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
