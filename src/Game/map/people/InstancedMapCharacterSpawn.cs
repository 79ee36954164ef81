using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Adds an extra copy of a character to the town while this component is enabled.</summary>
public sealed class InstancedMapCharacterSpawn : Component
{
    [Authored] internal SceneObject mapCharacterPrefab;

    /// <summary>Region in which the character lives.</summary>
    [Authored] internal string spawnRegionName = "";

    /// <summary>Name of the character; empty for a numbered one.</summary>
    [Authored] internal string spawnedCharacterNameOverride = "";

    private MapCharacter? m_Character;

    public MapCharacter? Character => m_Character;

    public bool IsSpawnerActive() => this != null && IsEnabled && SceneObject.IsActiveInTree;

    public void TrySpawnCharacter()
    {
        if (!IsSpawnerActive() || m_Character != null || spawnRegionName.Length == 0)
            return;
        if (mapCharacterPrefab.GetComponent<MapCharacter>() == null)
        {
            DebugUtils.LogError(
                $"InstancedMapCharacterSpawn: character prefab '{mapCharacterPrefab.Name}' has no 'MapCharacter' "
                + "component!",
                maxRepetitions: 1);
            return;
        }
        var manager = MapCharacterManager.Instance;
        if (manager == null)
            return;
        m_Character = manager.SpawnInstancedCharacter(
            mapCharacterPrefab, new SpawnRule { when = SpawnRule.When.Always, spawnRegionName = spawnRegionName });
        if (spawnedCharacterNameOverride.Length > 0)
            m_Character.SceneObject.Name = spawnedCharacterNameOverride;
    }

    public void DespawnCharacter()
    {
        if (m_Character != null && MapCharacterManager.InstanceExists)
            MapCharacterManager.Instance!.UnspawnCharacter(m_Character);
        m_Character = null;
    }

    public void TryRespawnCharacter()
    {
        DespawnCharacter();
        TrySpawnCharacter();
    }

    /// <summary>Spawns the character with a delay, since the rest of the town may still be loading.</summary>
    protected override void Enabled() => DelayedCallbackExecutor.Instance.Add(TrySpawnCharacter);

    protected override void Disabled() => DespawnCharacter();
}
