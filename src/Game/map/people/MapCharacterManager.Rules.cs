/*
 * Keeps the characters in town in line with their spawn rules. Quest changes, the end of a story
 * and the end of the initial map load lead to UpdateSpawnRules, which hands each listed character
 * with a template to Update. That asks FindSpawnRuleForCharacter for a rule, then spawns the
 * character, removes it or gives it the new rule. No pass runs before HearOfQuests has set
 * HasQuestInfo. Changed character data takes a separate path, which only reloads the characters
 * concerned.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Rules by which characters appear and leave.</remarks>
public sealed partial class MapCharacterManager
{
    /// <summary>Updates the characters in town. Does nothing outside the town.</summary>
    public static void Refresh(bool updateEvenDuringStoryMode = false)
    {
        if (InstanceExists)
            Instance!.UpdateSpawnRules(updateEvenDuringStoryMode);
    }

    /// <summary>Updates the characters after a change that affects the rules.</summary>
    /// <param name="updateEvenDuringStoryMode">False to wait until story scenes have ended.</param>
    public void UpdateSpawnRules(bool updateEvenDuringStoryMode)
    {
        // A call that comes too early is dropped, not remembered. HearOfQuests and the
        // initial-load callback each start a pass of their own later.
        if (!GameState.Of<Knowledge>().HasQuestInfo || StaticConfigController.InstanceOrNull?.Config is null
            || (MapStreamingManager.InstanceExists && MapStreamingManager.Instance!.IsInitialLoad))
            return;
        if (!updateEvenDuringStoryMode && SceneManager.InstanceOrNull is { StoryInProgress: true })
        {
            // Several calls during one story leave just this flag, so a single pass makes up for
            // them.
            m_RefreshSpawnRulesOnStoryFinished = true;
            return;
        }
        if (m_MapCharacterList == null)
            return;
        foreach (var definition in m_MapCharacterList.mapCharacters)
        {
            if (definition.characterPrefab != null)
                Update(definition, definition.characterPrefab);
        }
    }

    /// <returns>Null when the character should not be in town.</returns>
    public SpawnRule? FindSpawnRuleForCharacter(MapCharacterList.CharacterDefinition definition)
    {
        var overrides = m_SpawnRuleQuestOverrides.GetValueOrDefault(definition.Name);
        // Overrides are tried in the order of registration, and the first valid one decides. If
        // that is a no-spawn rule, the character stays away even if its own rules would admit it.
        // Its own rules, and with them tempDisabled, count only when no override is valid.
        if (overrides?.Select(static one => one.spawnRule).FirstOrDefault(static rule => rule?.IsValid() == true) is { } rule)
            return rule.IsNoSpawn ? null : rule;
        return definition.GetFirstValidSpawnRule();
    }

    protected override void Created()
    {
        base.Created();
        m_MapCharacterList = GetComponent<MapCharacterList>();
    }

    protected override void Started()
    {
        QuestManager.Instance.OnQuestsAdded += OnQuestsAdded;
        QuestManager.Instance.OnQuestChanged += OnQuestChanged;
        SceneManager.Instance.OnStoryInProgressUpdated += OnStoryInProgressUpdated;
        GameEventManager.AddObserver<CharacterDataUpdateEvent>(OnCharacterDataUpdateEvent);
        if (MapStreamingManager.InstanceExists)
        {
            MapStreamingManager.Instance!.AddInitialLoadCompleteCallback(() =>
            {
                // Destroyed does not withdraw this callback, so it may arrive when the manager is
                // already gone.
                if (this != null)
                    UpdateSpawnRules(updateEvenDuringStoryMode: true);
            });
        }
        // Quest data may not be loaded yet. If the request fails, the rules apply as if there were no quests.
        QuestManager.Instance.RefreshQuests(_ =>
        {
            if (this != null)
                HearOfQuests();
        });
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        GameEventManager.RemoveObserver<CharacterDataUpdateEvent>(OnCharacterDataUpdateEvent);
        if (QuestManager.InstanceOrNull is { } quests)
        {
            quests.OnQuestsAdded -= OnQuestsAdded;
            quests.OnQuestChanged -= OnQuestChanged;
        }
        if (SceneManager.InstanceOrNull is { } scenes)
            scenes.OnStoryInProgressUpdated -= OnStoryInProgressUpdated;
        // The cutoff lies 30 days before the server time: 2,592,000,000 ms divided by 86,400,000
        // ms per day.
        if (LocalSaveManager.InstanceOrNull is { } save && ServerTimeController.InstanceOrNull is { } time)
            save.CleanAndSaveMapHardpoints(time.GetServerTimeMS() - MaxCooldownMS);
    }

    private void Update(MapCharacterList.CharacterDefinition definition, SceneObject template)
    {
        var character = FindCharacter(template);
        var isThere = character != null;
        // A cutscene's hold outranks the rules, so the character is neither moved nor removed
        // here. ReleaseCutsceneCharacter looks up its rule afterwards.
        if (isThere && character!.isQuestCutsceneControlled)
            return;
        var rule = FindSpawnRuleForCharacter(definition);
        if (rule is null)
        {
            if (isThere)
                UnspawnCharacter(character!);
            return;
        }
        if (!isThere)
        {
            SpawnNamedCharacter(template, rule);
            return;
        }
        // A character already in town is kept and takes over the rule, without being spawned
        // again.
        character!.SetSpawnRule(rule);
        var guest = character as SpineSkinnedMapCharacter;
        if (guest != null)
            guest.ReloadSkinIfNeeded();
    }

    private void HearOfQuests()
    {
        // Must come before the call, which returns at once while this is false.
        GameState.Of<Knowledge>().HasQuestInfo = true;
        UpdateSpawnRules(updateEvenDuringStoryMode: false);
    }

    private void OnQuestsAdded(List<Quest> quests) => HearOfQuests();

    private void OnQuestChanged(Quest quest) => HearOfQuests();

    private void OnStoryInProgressUpdated(bool inProgress)
    {
        if (inProgress || !m_RefreshSpawnRulesOnStoryFinished)
            return;
        // Cleared before the pass, because UpdateSpawnRules sets it again if another story is
        // already in progress.
        m_RefreshSpawnRulesOnStoryFinished = false;
        UpdateSpawnRules(updateEvenDuringStoryMode: false);
    }

    private void OnCharacterDataUpdateEvent(GameEvent update)
    {
        if (update is not CharacterDataUpdateEvent { newCharacterData: { } data })
            return;
        foreach (var character in GetActiveCharacters().OfType<SpineSkinnedMapCharacter>())
        {
            // A character with a skin override other than 0 is passed over, even if its id
            // matches.
            if (character.ServerCharacterId == data.id && character.ServerCharacterSkinOverride == 0)
                character.ReloadSpineCharacter();
        }
    }
}
