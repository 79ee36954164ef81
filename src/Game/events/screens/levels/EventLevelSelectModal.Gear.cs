/*
 * Lays out the clothes slots and the boosts for the selected level. RememberPlaces records the
 * authored positions and has to run before the first update, while nothing has been moved.
 * UpdateSkinEquippers then spreads the needed slots around the middle of those positions, and
 * UpdateBoosts picks the boosts' place by whether clothes are shown.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Help for the selected level: clothes that bring points, and boosts.</remarks>
public partial class EventLevelSelectModal
{
    [Authored] internal SceneObject? m_SkinEquipperContainer;

    /// <summary>Unused slots are hidden and the others are centred.</summary>
    [Authored] internal NIPBonusSkinEquipper[] m_SkinEquippers = [];

    /// <summary>Says that the clothes the host wears bring nothing in this level.</summary>
    [Authored] internal SceneObject? m_IdleClothesHint;

    [Authored] internal Transform? m_BoostsContainer;
    [Authored] internal SceneObject? m_BoostsContainerBackground;

    /// <summary>Position of the boosts in a level without clothes.</summary>
    [Authored] internal Transform? m_BoostsContainerPosAndScaleWithNoSkinEquippers;

    /// <summary>Hidden when the clothes need its space.</summary>
    [Authored] internal SceneObject? m_UnlockedStateLevelNumber;

    /// <summary>
    /// One authored position per entry of m_SkinEquippers, in the same order. Layouts are computed
    /// from these and not from current positions, so repeated updates do not drift.
    /// </summary>
    private Vector3[] m_SkinEquipperOrigPos = [];
    private (Vector3 Position, Vector3 Scale) m_BoostsContainerPlace;

    private protected virtual void UpdateSkinEquippers()
    {
        var skins = new List<Character.Skin>();
        CharacterDataUtils.GetUniqueCharacterSkins(m_CurLevelInitResponse?.CharacterSkinsToEquip, skins);
        GameObjectUtils.LazySetActive(m_SkinEquipperContainer, skins.Count > 0);
        // Without a response the empty list only means that the clothes are not known yet, so the
        // hint waits for one.
        GameObjectUtils.LazySetActive(
            m_IdleClothesHint, m_CurLevelInitResponse is not null && skins.Count == 0 && IsHostDressedForEvent());
        // Min and Max below throw on an empty sequence.
        if (m_SkinEquippers.Length == 0)
            return;
        var (left, right) = (m_SkinEquipperOrigPos.Min(static p => p.X), m_SkinEquipperOrigPos.Max(static p => p.X));
        var count = Math.Min(skins.Count, m_SkinEquippers.Length);
        // The lower bound of 1 avoids a division by zero when there is a single slot.
        var gap = (right - left) / Math.Max(m_SkinEquippers.Length - 1, 1);
        // With slots authored at -100, 0 and 100 the gap is 100. Two skins start at (0 - 100 * 1)
        // / 2 = -50 and therefore stand at -50 and 50.
        var first = (left + right - gap * (count - 1)) / 2;
        foreach (var (i, equipper) in m_SkinEquippers.Index())
        {
            equipper.SceneObject.IsActive = i < count;
            if (i >= count)
                continue;
            equipper.Transform.LocalPosition = m_SkinEquipperOrigPos[i] with { X = first + i * gap };
            equipper.Populate(skins[i]);
        }
    }

    /// <summary>
    /// True when the event's configured character wears a skin that lists this event's id. A
    /// missing configuration or character gives false.
    /// </summary>
    private bool IsHostDressedForEvent()
    {
        var id = m_EventInstance?.eventId ?? 0;
        return m_CharacterAnimConfig != null && m_CharacterAnimConfig.GetConfigForId(id) is { characterId: var host }
            && CharacterDataUtils.GetCharacterConfig(host)?.skins.Any(
                skin => skin.lootNIPEventIds.Contains(id) && CharacterDataUtils.IsCharacterSkinEquipped(skin)) == true;
    }

    private protected virtual void UpdateBoosts(bool isShowingSkinEquippers)
    {
        GameObjectUtils.LazySetActive(m_BoostsContainerBackground, !isShowingSkinEquippers);
        GameObjectUtils.LazySetActive(m_UnlockedStateLevelNumber, !isShowingSkinEquippers);
        if (m_BoostsContainer == null)
            return;
        // The authored place also serves when no alternative place is set.
        var other = m_BoostsContainerPosAndScaleWithNoSkinEquippers;
        (m_BoostsContainer.LocalPosition, m_BoostsContainer.LocalScale) = isShowingSkinEquippers || other == null
            ? m_BoostsContainerPlace
            : (other.LocalPosition, other.LocalScale);
    }

    private void RememberPlaces()
    {
        m_SkinEquipperOrigPos = [.. m_SkinEquippers.Select(static equipper => equipper.Transform.LocalPosition)];
        if (m_BoostsContainer != null)
            m_BoostsContainerPlace = (m_BoostsContainer.LocalPosition, m_BoostsContainer.LocalScale);
    }
}
