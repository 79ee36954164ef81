using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Characters that can appear in town, with their rules.</summary>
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
        /// <summary>The template's name is the character's name.</summary>
        [Authored] internal SceneObject? characterPrefab;

        [Authored] internal bool tempDisabled;

        /// <summary>The first matching rule is used.</summary>
        [Authored] internal SpawnRule[] spawnRules = [];

        /// <summary>Empty when there is no template.</summary>
        public string Name => characterPrefab == null ? "" : characterPrefab.Name;

        /// <summary>Returns null when the character should not be in town.</summary>
        public SpawnRule? GetFirstValidSpawnRule() =>
            !tempDisabled && Array.Find(spawnRules, static rule => rule.IsValid()) is { IsNoSpawn: false } found
                && found.SpawnRegionExistsInWorld
                ? found
                : null;
    }
}
