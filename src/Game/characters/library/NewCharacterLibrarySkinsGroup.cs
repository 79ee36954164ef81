/*
 * Builds the row of skin tabs for a guest and describes the selected skin. Populate rebuilds the
 * row only if the guest or the number of owned skins has changed; otherwise it just reports a
 * changed worn skin by an event. BuildRow decides by IsLocked and IsListed which skins appear and
 * with which template. OnSkinSelected then picks the text and the collection group, both for the
 * initial skin and for later selections. While the component is enabled, equip events switch the
 * tabs off and on again.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Skins of a guest, with a description of the guest or of how to get the skin.</summary>
public sealed class NewCharacterLibrarySkinsGroup : Component
{
    public const string kSkinUnlockTipStringKeyPrefix = "CharacterLibrary:SkinUnlockTip:";
    public const string KSkinNameStringKeyPrefix = Character.Skin.kSkinNameStringIdPrefix;

    [Authored] internal UITabGroup characterSkinsTabGroup;

    /// <summary>Each has a <see cref="CharacterLibrarySkinSlot"/>.</summary>
    [Authored] internal SceneObject m_SkinSlotNormalPrefab, m_SkinSlotLockedPrefab;

    /// <summary>Groups for a skin that can be rolled for now, and for all others.</summary>
    [Authored] internal SceneObject m_CollectionAvailableGroup, m_CollectionUnavailableGroup;

    [Authored] internal Label m_CharacterDescriptionShort, m_CharacterDescriptionLong;

    [Authored] internal CharacterColourFrames m_Frames = new();

    /// <summary>
    /// Guest and number of owned skins for which the row was built. The row is rebuilt after a new skin.
    /// </summary>
    private (int Character, int OwnedSkins) m_Shown;

    /// <summary>Skin marked as worn.</summary>
    private int m_WornSkin;

    private static StaticConfigController Config => StaticConfigController.Instance;

    public void Populate(Character characterConfig, CharacterData characterData)
    {
        var shown = (characterConfig.id, characterData.OwnedSkins.Length);
        var worn = CharacterDataUtils.GetShownSkinId(characterData);
        // Compares the number of skins, not their ids, so a change that keeps both the guest and
        // the count does not rebuild the row.
        if (m_Shown == shown)
        {
            // A collection card has changed the guest's skin.
            if (m_WornSkin != worn)
                CharacterLibraryResetPreviewSkinEvent.Post(characterData, characterConfig);
            return;
        }
        m_Shown = shown;
        m_Frames.Show(characterConfig.type);
        BuildRow(characterConfig);
        // Describes the current skin at once, so that the text fits the guest before any tab is
        // pressed. If the config has no such skin, the old text stays.
        if (Config.GetCharacterSkinById(characterData.CurrentSkinId) is { } skin)
            OnSkinSelected(characterConfig, skin, isLocked: false);
        // OnSkinSelected has just stored the current skin's id, but the check above compares with
        // GetShownSkinId, so that value has to be stored last.
        m_WornSkin = worn;
    }

    public void OnSkinSelected(Character characterConfig, Character.Skin skin, bool isLocked)
    {
        // Looking at a locked skin does not change what the guest wears.
        if (!isLocked)
            m_WornSkin = skin.id;
        var canRoll = isLocked && CollectionUtils.HasCharacterSkinCollectionAvailable(skin.id);
        GameObjectUtils.LazySetActive(m_CollectionAvailableGroup, canRoll);
        GameObjectUtils.LazySetActive(m_CollectionUnavailableGroup, !canRoll);
        var id = GetDescriptionId(characterConfig, skin, isLocked);
        // A locked skin that a guest level brings names that level, whatever description id was
        // found. The id still decides below whether the hint about the later chapter is added.
        var text = isLocked && CharacterDataUtils.FindLevelWithSkin(characterConfig, skin) is { } level
            ? StringManager.Instance.GetString(kSkinUnlockTipStringKeyPrefix + "level", [level])
            : StringManager.Instance.GetString(id);
        // Everything that has clothes to win opens in the same chapter.
        if (isLocked && id.StartsWith(kSkinUnlockTipStringKeyPrefix, StringComparison.Ordinal)
            && !FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.Collections))
            text += $" {StringManager.Instance.GetString(kSkinUnlockTipStringKeyPrefix + "later")}";
        m_CharacterDescriptionShort.Text = m_CharacterDescriptionLong.Text = text;
    }

    public void OnViewCollectionsButtonPressed() => CharacterLibraryViewAllEnabledEvent.Post(true, "CollectionsTab");

    protected override void Enabled()
    {
        GameEventManager.AddObserver<CharacterLibrarySkinEquipRequestStartedEvent>(OnEquipStarted);
        GameEventManager.AddObserver<CharacterLibrarySkinEquipRequestFinishedEvent>(OnEquipFinished);
    }

    protected override void Disabled()
    {
        GameEventManager.RemoveObserver<CharacterLibrarySkinEquipRequestStartedEvent>(OnEquipStarted);
        GameEventManager.RemoveObserver<CharacterLibrarySkinEquipRequestFinishedEvent>(OnEquipFinished);
    }

    /// <summary>
    /// Takes the first case that fits: a chef skin has its own tip, with a suffix once owned; a
    /// locked skin uses its first active tag; a skin without tags shows the guest's bio; and the
    /// rest show the skin's name. The chef case comes first because it applies to locked and
    /// unlocked skins alike.
    /// </summary>
    private static string GetDescriptionId(Character character, Character.Skin skin, bool isLocked)
    {
        if (SuperHelperChefUtil.GetSuperHelperChefSkinForCharacterSkin(skin.id) is { } chefSkin)
        {
            var isOwned = SuperHelperChefUtil.IsSuperHelperChefSkinOwned(chefSkin.id);
            return kSkinUnlockTipStringKeyPrefix + chefSkin.Skin?.name + (isOwned ? "_purchased" : "");
        }
        if (isLocked && Array.Find(skin.tags, IsActive) is { } tag)
            return kSkinUnlockTipStringKeyPrefix + tag.id;
        return skin.tags.Length == 0 ? character.locIdBio : KSkinNameStringKeyPrefix + skin.name;
    }

    /// <summary>
    /// Uses server time, so the device clock does not decide whether a tag is running.
    /// </summary>
    private static bool IsActive(Tag tag) =>
        TagUtils.HasActiveTimeLimitedTag([tag], ServerTimeController.Instance.GetServerDateTime());

    private void OnEquipStarted(GameEvent e) => SetInteractable(false);

    private void OnEquipFinished(GameEvent e) => SetInteractable(true);

    /// <summary>
    /// Blocks the whole tab group between the start and the finish of an equip request, so no other
    /// skin is chosen meanwhile.
    /// </summary>
    private void SetInteractable(bool isInteractable) => characterSkinsTabGroup.SetInteractable(isInteractable);

    private void BuildRow(Character character)
    {
        var row = characterSkinsTabGroup.SceneObject;
        // The old slots go before the data is checked, so a guest without data gets an empty row
        // instead of the previous guest's skins.
        row.DetachAndDestroyChildren();
        if (CharacterDataUtils.GetCharacterData(character.id) is not { } data)
            return;
        // Highest base level among the owned skins. The appended 1 keeps Max from throwing when
        // none is owned and is also the lower limit.
        var highest = character.skins
            .Where(skin => data.OwnedSkins.Contains(skin.id))
            .Select(static skin => skin.baseSkinLevel)
            .Append(1).Max();
        var listed = Array.FindAll(character.skins, skin => IsListed(character, skin, data, IsLocked(skin, data), highest));
        UISingleTab? worn = null;
        foreach (var (i, skin) in listed.Index())
        {
            var template = IsLocked(skin, data) ? m_SkinSlotLockedPrefab : m_SkinSlotNormalPrefab;
            // Centres the slots in the row.
            var width = ((CanvasTransform)template.Transform).SizeDelta.X;
            var slot = template.CopyUnder(row);
            // With three slots 100 wide, the positions are -100, 0 and 100; with two, -50 and 50.
            slot.Transform.LocalPosition = new Vector3((i - (listed.Length - 1) / 2f) * width, 0, 0);
            // Both templates must contain a CharacterLibrarySkinSlot, as its absence is not
            // handled here.
            slot.FindBelow<CharacterLibrarySkinSlot>(withInactive: true)!.Populate(skin, character);
            if (skin.id == CharacterDataUtils.GetShownSkinId(data))
                worn = slot.FindBelow<UISingleTab>(withInactive: true);
        }
        // No tab is passed as chosen if the shown skin was not listed.
        characterSkinsTabGroup.ResetTabGroup(worn, "");
    }

    /// <summary>
    /// Skins of base level 1 count as unlocked even if they are not among the owned ones, and so
    /// does the current skin.
    /// </summary>
    private static bool IsLocked(Character.Skin skin, CharacterData data) =>
        skin.baseSkinLevel != 1 && skin.id != data.CurrentSkinId && !data.OwnedSkins.Contains(skin.id);

    private static bool IsListed(
        Character character, Character.Skin skin, CharacterData data, bool isLocked, int highestBaseLevel)
    {
        if (isLocked)
        {
            // A locked skin is listed if a guest level brings it. Failing that, its base level
            // must be 0 or less, and it must have no tags, an active tag or an available
            // collection. A locked skin of base level 3 that no level brings is therefore left
            // out.
            return CharacterDataUtils.FindLevelWithSkin(character, skin) is not null || skin.baseSkinLevel <= 0
                && (skin.tags.Length == 0 || Array.Exists(skin.tags, IsActive)
                    || CollectionUtils.HasCharacterSkinCollectionAvailable(skin.id));
        }
        // Drops outdated base skins: if levels 1 and 3 are owned, the highest is 3, and the level
        // 1 skin stays only if it is worn or not marked as hidden by a higher one.
        return skin.id == data.CurrentSkinId || skin.baseSkinLevel <= 0 || skin.baseSkinLevel >= highestBaseLevel
            || !CharacterDataUtils.IsSkinHiddenIfHigherBaseSkinOwned(skin.id);
    }
}
