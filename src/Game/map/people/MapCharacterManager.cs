using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Decides which characters are in town. They follow the rules of the <see cref="MapCharacterList"/> until a cutscene
/// takes control.
/// </summary>
public sealed partial class MapCharacterManager : SingletonBehaviour<MapCharacterManager>
{
    private const int FirstInstance = 1001;
    private const long MaxCooldownMS = 2_592_000_000;

    /// <summary>Seconds after a scene until the first of its cast leaves, and then between two of them.</summary>
    private const float PauseBetweenLeaving = 3;

    [Authored] internal SceneObject mapSpeechBubblePrefab;

    private readonly Dictionary<string, SpawnRegion> m_SpawnRegions = [];
    private readonly List<MapCharacter> m_RuntimeCharacters = [];
    private readonly Dictionary<string, List<SpawnRuleQuestOverride>> m_SpawnRuleQuestOverrides = [];

    /// <summary>Points at which a cutscene needs room.</summary>
    private readonly List<Vector2> m_KeptClear = [];

    /// <summary>Those who may stay there.</summary>
    private readonly List<MapCharacter> m_Expected = [];

    private MapCharacterList? m_MapCharacterList;
    private bool m_RefreshSpawnRulesOnStoryFinished;

    public SceneObject MapSpeechBubblePrefab => mapSpeechBubblePrefab;

    public IReadOnlyDictionary<string, SpawnRegion> SpawnRegions => m_SpawnRegions;

    public IReadOnlyDictionary<string, List<SpawnRuleQuestOverride>> SpawnRuleQuestOverrides =>
        m_SpawnRuleQuestOverrides;

    /// <summary>Prevents characters from appearing until the quests of the next player are known.</summary>
    public static void Reset() => GameState.Of<Knowledge>().HasQuestInfo = false;

    /// <summary>Spawns an additional character with a numbered name.</summary>
    public MapCharacter SpawnInstancedCharacter(SceneObject template, SpawnRule? rule) =>
        SpawnCharacter(template, $"Instance {GameState.Of<Knowledge>().InstancedCharacterIdx++} ({template.Name})", rule);

    public MapCharacter SpawnNamedCharacter(SceneObject template, SpawnRule? rule) =>
        SpawnCharacter(template, template.Name, rule);

    /// <param name="rule">Null if a cutscene controls the character.</param>
    public MapCharacter SpawnCharacter(SceneObject template, string instanceName, SpawnRule? rule)
    {
        var made = template.CopyUnder(SceneObject);
        made.Name = instanceName;
        var character = made.GetComponent<MapCharacter>()!;
        character.Init(rule);
        m_RuntimeCharacters.Add(character);
        return character;
    }

    public void UnspawnCharacter(MapCharacter character)
    {
        if (m_RuntimeCharacters.Remove(character))
        {
            character.LeaveImage();
            character.SceneObject.Destroy();
        }
        else
        {
            DebugUtils.LogError(
                $"Character [{character.SceneObject.Name}] not in manager, can't unspawn!? ", maxRepetitions: 1);
        }
    }

    public void ResetCharacter(string characterName)
    {
        if (GetCharacterDefinitionByPrefabName(characterName) is not { } definition)
            return;
        var character = FindCharacter(characterName);
        if (character == null)
            return;
        var rule = FindSpawnRuleForCharacter(definition);
        UnspawnCharacter(character);
        SpawnNamedCharacter(definition.characterPrefab!, rule);
    }

    public MapCharacter? FindCharacter(SceneObject template) => FindCharacter(template.Name);

    public MapCharacter? FindCharacter(string instanceName) =>
        GetActiveCharacters().Find(character => character.SceneObject.Name == instanceName);

    public MapCharacterList.CharacterDefinition? GetCharacterDefinitionByPrefabName(string name) =>
        m_MapCharacterList == null ? null : m_MapCharacterList.FindDefinition(name);

    /// <summary>Returns a character for a cutscene, which controls it from now on.</summary>
    public MapCharacter FindOrSpawnCutsceneCharacter(SceneObject template)
    {
        var character = FindCharacter(template);
        if (character == null)
            return SpawnNamedCharacter(template, null);
        character.SetSpawnRule(null);
        character.EndCutsceneHide();
        return character;
    }

    /// <summary>Releases a character after a cutscene. It follows its rules again, or leaves.</summary>
    public void ReleaseCutsceneCharacter(SceneObject template)
    {
        var character = FindCharacter(template);
        if (character == null)
            return;
        if (GetCharacterDefinitionByPrefabName(template.Name) is { } definition
            && FindSpawnRuleForCharacter(definition) is { } rule)
        {
            character.SetSpawnRule(rule);
            character.StayAfterScene(PauseBetweenLeaving * (1 + m_RuntimeCharacters.Count(static other => other.StaysInPlace)));
        }
        else
            UnspawnCharacter(character);
    }

    /// <summary>
    /// Hides all characters that are not in a cutscene, until <see cref="ShowAllCharacters"/> is called.
    /// </summary>
    /// <param name="keepsSwimming">Keeps those who never get in the way of the others.</param>
    public void HideNonQuestCharacters(bool keepsSwimming = false)
    {
        foreach (var character in GetActiveCharacters())
        {
            if (!character.isQuestCutsceneControlled
                && (!keepsSwimming || character.pathingLayer != PathingChunk.LayerType.Swim))
                character.FadeOut();
        }
    }

    /// <summary>
    /// Lets those leave who are near one of the points, or come there before <see cref="ShowAllCharacters"/> is called. Of
    /// passers-by who meet, only one stays.
    /// Ducks and the people in a cutscene stay.
    /// </summary>
    /// <param name="expected">Templates of those who stay too, as they join the cutscene later.</param>
    public void KeepClear(IEnumerable<Vector2> points, IEnumerable<SceneObject> expected)
    {
        m_KeptClear.AddRange(points);
        m_Expected.AddRange(expected.Select(template => FindCharacter(template)).OfType<MapCharacter>());
    }

    public void ShowAllCharacters()
    {
        m_KeptClear.Clear();
        m_Expected.Clear();
        foreach (var character in GetActiveCharacters())
        {
            if (!character.SceneObject.IsActive)
            {
                if (m_RuntimeCharacters.Exists(character.IsMergedWith))
                    character.ReturnElsewhere();
                character.ReturnUnnoticed();
            }
            character.EndCutsceneHide();
        }
    }

    /// <summary>Whether the character is close behind somebody who walks the same way.</summary>
    internal bool IsHeldUp(MapCharacter character)
    {
        foreach (var other in m_RuntimeCharacters)
        {
            if (other != null && character.Follows(other))
                return true;
        }
        return false;
    }

    /// <param name="positionsOut">Cleared first.</param>
    public void GetCharacterPositions(MapCharacter? ignored, List<Vector2> positionsOut)
    {
        positionsOut.Clear();
        foreach (var character in m_RuntimeCharacters)
        {
            if (character != null && !ReferenceEquals(character, ignored))
                positionsOut.Add(character.Transform.Position.AsVector2());
        }
    }

    public List<Vector2> GetCharacterPositions(MapCharacter? ignored)
    {
        var positions = new List<Vector2>();
        GetCharacterPositions(ignored, positions);
        return positions;
    }

    /// <summary>Returns the live list, which changes as characters appear and leave.</summary>
    public List<MapCharacter> GetActiveCharacters()
    {
        m_RuntimeCharacters.RemoveAll(static character => character == null);
        return m_RuntimeCharacters;
    }

    public void RefreshSkinnedSpineCharacters()
    {
        foreach (var character in GetActiveCharacters().OfType<SpineSkinnedMapCharacter>())
            character.ReloadSpineCharacter();
    }

    public SpawnRegion? GetSpawnRegionByName(string name) => m_SpawnRegions.GetValueOrDefault(name);

    public void RegisterSpawnRegion(SpawnRegion region)
    {
        var name = region.SceneObject.Name;
        if (m_SpawnRegions.TryAdd(name, region))
            return;
        DebugUtils.LogError(
            ReferenceEquals(m_SpawnRegions[name], region)
                ? $"registering the same SpawnRegion twice!  [{name}]"
                : $"SpawnRegions must have globally unique names!  [{name}]",
            maxRepetitions: 1);
    }

    public void UnregisterSpawnRegion(SpawnRegion region)
    {
        var name = region.SceneObject.Name;
        if (m_SpawnRegions.TryGetValue(name, out var known) && ReferenceEquals(known, region))
            m_SpawnRegions.Remove(name);
    }

    public void RegisterSpawnRuleQuestOverride(SpawnRuleQuestOverride spawnRuleOverride)
    {
        var name = spawnRuleOverride.CharacterPrefabName;
        if (name.Length == 0)
        {
            Log.Error($"SpawnRuleQuestOverride has no character prefab name: {spawnRuleOverride.SceneObject.Name}");
            return;
        }
        if (!m_SpawnRuleQuestOverrides.TryGetValue(name, out var overrides))
            m_SpawnRuleQuestOverrides.Add(name, overrides = []);
        overrides.Add(spawnRuleOverride);
    }

    public void UnregisterSpawnRuleQuestOverride(SpawnRuleQuestOverride spawnRuleOverride) =>
        m_SpawnRuleQuestOverrides.GetValueOrDefault(spawnRuleOverride.CharacterPrefabName)?.Remove(spawnRuleOverride);

    protected override void Frame()
    {
        var seconds = Runtime.Clock.FrameTime;
        var characters = GetActiveCharacters();
        // Characters may be added or removed during the loop.
        for (var i = 0; i < characters.Count; i++)
        {
            var character = characters[i];
            if (character == null || !character.SceneObject.IsActive)
                continue;
            if (!character.isQuestCutsceneControlled && character.pathingLayer != PathingChunk.LayerType.Swim
                && m_KeptClear.Count > 0 && !m_Expected.Contains(character)
                && (m_KeptClear.Exists(character.IsInTheWayAt) || MakesRoom(i)))
                character.FadeOut();
            character.DoUpdate(seconds);
        }
    }

    /// <summary>Whether a passer-by leaves before running into somebody in the cutscene, or into another passer-by.</summary>
    private bool MakesRoom(int index)
    {
        var character = m_RuntimeCharacters[index];
        for (var i = 0; i < m_RuntimeCharacters.Count; i++)
        {
            var other = m_RuntimeCharacters[i];
            if (other != null && (i < index || i > index && other.isQuestCutsceneControlled) && character.RunsInto(other))
                return true;
        }
        return false;
    }

    private sealed class Knowledge
    {
        /// <summary>True once the server has sent the quests, even if there are none.</summary>
        public bool HasQuestInfo;

        public int InstancedCharacterIdx = FirstInstance;
    }
}
