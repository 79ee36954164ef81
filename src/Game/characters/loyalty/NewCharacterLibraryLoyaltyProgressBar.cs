using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Stamps of a guest in a venue, and the requirement for the next one. Lists are indexed by level, from 1.
/// </summary>
public sealed class NewCharacterLibraryLoyaltyProgressBar : Component
{
    [Authored] internal List<SceneObject> m_UpgradeCompleteStamps = [];

    /// <summary>Used when only the guest's level is too low. Each has a label.</summary>
    [Authored] internal List<SceneObject> m_HeartsLockedStamps = [];

    /// <summary>Used when the story level that unlocks the stamp has not been reached.</summary>
    [Authored] internal List<SceneObject> m_ProgressionLockedStamps = [];

    /// <summary>Used when the stamp can be bought.</summary>
    [Authored] internal List<SceneObject> m_NextUpgradeStamps = [];

    /// <summary>Price of a stamp that can be bought. Null where the price stands elsewhere.</summary>
    [Authored] internal Label? m_Price;

    public bool HasStampForSale => m_NextUpgradeStamps.Exists(static stamp => stamp.IsActive);

    /// <summary>Returns null for an index out of range.</summary>
    public SceneObject? GetAttachPoint(int index) => m_NextUpgradeStamps.ElementAtOrDefault(index);

    public void Populate(Character characterConfig, CharacterData cData, Venue venue)
    {
        ClearAll();
        var progress = PlayerDataController.Instance.GetVenueProgress(venue.id);
        CharacterDataUtils.GetCharacterLoyaltyUpgradeLevels(characterConfig, venue, progress, out _, out var next);
        var level = progress?.characterLoyalty.GetValueOrDefault(characterConfig.id)?.level ?? 1;
        foreach (var stamp in m_UpgradeCompleteStamps.Take(level))
            stamp.IsActive = true;
        if (next is null)
            return;
        // The lock comes first, so that nobody pays for a guest level that doesn't help yet.
        var isOpen = LevelSelectionController.IsFiniteLevelUnlocked(next.UnlockPath);
        var isGuestReady = cData.Level >= next.characterLevelRequired;
        var stamps = !isOpen ? m_ProgressionLockedStamps : isGuestReady ? m_NextUpgradeStamps : m_HeartsLockedStamps;
        var waiting = stamps.ElementAtOrDefault(next.level - 1);
        if (waiting == null)
            return;
        waiting.IsActive = true;
        if (m_Price != null && HasStampForSale)
            m_Price.Text = IconUtils.FormatItemQuantitiesWithInlineIconTag(next.cost, " ").Trim();
        var label = !isOpen || isGuestReady ? null : waiting.FindBelow<Label>(withInactive: true);
        if (label != null)
            label.Localize("CharacterLibraryVenueLoyaltySlot:LevelLocked", next.characterLevelRequired);
    }

    public void ClearAll()
    {
        foreach (var stamp in m_UpgradeCompleteStamps
            .Concat(m_HeartsLockedStamps).Concat(m_ProgressionLockedStamps).Concat(m_NextUpgradeStamps))
            stamp.IsActive = false;
        if (m_Price != null)
            m_Price.Text = "";
    }

    public void SetLevel1()
    {
        ClearAll();
        if (m_UpgradeCompleteStamps is [var first, ..])
            first.IsActive = true;
    }
}
