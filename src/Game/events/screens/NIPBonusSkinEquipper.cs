/*
 * Shows one skin as worn, ready to wear or locked, and asks the server to change clothes when it
 * is tapped. Populate has to come first, because Refresh returns early without a skin. The state
 * is not kept here: Refresh reads it anew from CharacterDataUtils, after Populate, after the
 * answer to a request and on each OnCharacterUpdated.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Clothes that bring more points in a level. Taps put them on and take them off.</summary>
public sealed class NIPBonusSkinEquipper : Component
{
    [Authored] internal AsyncImageLAF m_CharacterSkinIcon;
    [Authored] internal SceneObject m_BackgroundEquipped;
    [Authored] internal SceneObject m_BackgroundNotEquipped;
    [Authored] internal SceneObject m_LockedIcon;
    [Authored] internal SceneObject m_ReadyToEquipIcon;
    [Authored] internal SceneObject m_EquippedIcon;

    /// <summary>Says what the clothes do when they are put on.</summary>
    [Authored] internal SceneObject? m_Effect;

    /// <summary>Says that the clothes are on, and what they do.</summary>
    [Authored] internal SceneObject? m_EffectWorn;

    /// <summary>Says how to get the clothes.</summary>
    [Authored] internal SceneObject? m_LockedHint;

    private Character.Skin? m_SkinConfig;
    private bool m_IsEquippingASkin;

    private bool IsEquipped => CharacterDataUtils.IsCharacterSkinEquipped(m_SkinConfig);

    private bool IsReadyToEquip => !IsEquipped && CharacterDataUtils.IsCharacterSkinOwned(m_SkinConfig);

    /// <summary>
    /// Neither worn nor owned, so exactly one of the three states holds. Worn clothes never count
    /// as locked, whatever the ownership check says.
    /// </summary>
    private bool IsLocked => !IsEquipped && !IsReadyToEquip;

    /// <summary>Puts on clothes that were never worn.</summary>
    public void Populate(Character.Skin characterSkin)
    {
        m_SkinConfig = characterSkin;
        Refresh();
        // Equip marks the skin as viewed, so it is put on by itself only once. If the player takes
        // it off, a later Populate leaves it off.
        if (IsReadyToEquip && LocalSaveManager.Instance.IsCharacterSkinIdUnviewed(characterSkin.id))
            TryEquip();
    }

    public void Refresh()
    {
        if (m_SkinConfig is not { } skin)
            return;
        GameObjectUtils.LazySetActive(m_BackgroundEquipped, IsEquipped);
        GameObjectUtils.LazySetActive(m_BackgroundNotEquipped, !IsEquipped);
        GameObjectUtils.LazySetActive(m_LockedIcon, IsLocked);
        GameObjectUtils.LazySetActive(m_ReadyToEquipIcon, IsReadyToEquip);
        GameObjectUtils.LazySetActive(m_EquippedIcon, IsEquipped);
        GameObjectUtils.LazySetActive(m_Effect, IsReadyToEquip);
        GameObjectUtils.LazySetActive(m_EffectWorn, IsEquipped);
        GameObjectUtils.LazySetActive(m_LockedHint, IsLocked);
        m_CharacterSkinIcon.SetSpriteAsync(skin.GetIcon("large") ?? skin.GetIcon("default"));
    }

    public void OnTapped()
    {
        if (IsLocked)
        {
            AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_negative_2");
            return;
        }
        AudioManager.Instance.PlaySound("event:/sfx/character_library/character_skin_equip");
        if (IsEquipped)
            TryUnequip();
        else
            TryEquip();
    }

    /// <summary>
    /// Passes 0 when there is no skin, which Equip ignores.
    /// </summary>
    public void TryEquip() => Equip(m_SkinConfig?.id ?? 0);

    /// <summary>Restores the character's usual clothes.</summary>
    public void TryUnequip() =>
        Equip(CharacterDataUtils.GetCharacterConfig(m_SkinConfig?.characterId ?? 0)?.defaultSkin?.id ?? 0);

    /// <summary>
    /// The event is static, so without the matching removal in Destroyed it would go on calling a
    /// destroyed component.
    /// </summary>
    protected override void Started() => CharacterHttpController.OnCharacterUpdated += OnCharacterUpdated;

    protected override void Destroyed() => CharacterHttpController.OnCharacterUpdated -= OnCharacterUpdated;

    private void Equip(int skinId)
    {
        // One request at a time: a tap while another is under way is dropped, not queued.
        if (m_IsEquippingASkin || skinId == 0)
            return;
        m_IsEquippingASkin = true;
        CharacterHttpController.Instance.IssueEquipSkinRequest(m_SkinConfig!.characterId, skinId, (_, _) =>
        {
            // Cleared whatever the answer was, so that a failed request doesn't block later taps.
            // Refresh then shows what the data says.
            m_IsEquippingASkin = false;
            if (Live.Exists(this))
                Refresh();
        });
        // Runs without waiting for the answer. When clothes are taken off, the id marked is that
        // of the default skin.
        LocalSaveManager.Instance.MarkCharacterSkinIdAsViewed(skinId);
    }

    /// <summary>Refreshes because the clothes may have been changed elsewhere.</summary>
    private void OnCharacterUpdated(CharacterUpgradeResponse response) => Refresh();
}
