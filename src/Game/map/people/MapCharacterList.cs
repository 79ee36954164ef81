using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Who may live in town, and when.</summary>
public sealed class MapCharacterList : Component
{
    [Authored] internal CharacterDefinition[] mapCharacters = [];

    public CharacterDefinition? FindDefinition(SceneObject? template) =>
        template == null ? null : FindDefinition(template.Name);

    public CharacterDefinition? FindDefinition(string templateName) =>
        Array.Find(mapCharacters, definition =>
            definition.Name == templateName && templateName.Length > 0);

    public sealed class CharacterDefinition
    {
        /// <summary>Its name is that of the character.</summary>
        [Authored] internal SceneObject? characterPrefab;

        [Authored] internal bool tempDisabled;

        /// <summary>The first that holds counts.</summary>
        [Authored] internal SpawnRule[] spawnRules = [];

        /// <summary>Empty: there is nobody to be seen.</summary>
        public string Name => characterPrefab == null ? "" : characterPrefab.Name;

        /// <summary>Null: he is not to be seen.</summary>
        public SpawnRule? GetFirstValidSpawnRule() =>
            !tempDisabled && Array.Find(spawnRules, static rule => rule.IsValid()) is { IsNoSpawn: false } found
                && found.SpawnRegionExistsInWorld
                ? found
                : null;
    }
}
