/*
 * Sets up the loyalty and journal page for a guest. Populate chooses background and frame by type,
 * then the starting tab, and at last stores the data and updates the journal badge. While the page
 * is enabled, the badge also follows changes in the number of viewed entries, using the stored
 * data.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Right page of the guest library: loyalty cards or journal.</summary>
public sealed class NewCharacterLibraryLoyaltyAndJournal : Component
{
    [Authored] internal SceneObject m_RegularCharacterTabs;
    [Authored] internal UISingleTab m_LoyaltyTab, m_JournalTab;
    [Authored] internal UITabGroup m_TabGroup;
    [Authored] internal CharacterColourFrames m_Frames = new();
    [Authored] internal SceneObject? m_RegularBackground, m_GoonBackground;

    /// <summary>Number of new journal entries.</summary>
    [Authored] internal Label m_JournalBadge;

    /// <summary>Offset of the journal tab when there is no loyalty tab.</summary>
    [Authored] internal Vector3 m_NoLoyaltyJournalTabOffset = new(-85, 0, 0);

    /// <summary>
    /// Null until the first Populate. The event handler receives no guest, so it works with this
    /// one.
    /// </summary>
    private CharacterData? m_CachedCharacterData;

    public static bool CharacterAppearsInActiveChapterInVenue(int characterId, int venueId) =>
        LoyaltyUtils.CharacterAppearsInActiveChapterInVenue(characterId, venueId);

    public void Populate(Character config, CharacterData data)
    {
        GameObjectUtils.LazySetActive(m_RegularBackground, config.type != Character.Type.Goon);
        GameObjectUtils.LazySetActive(m_GoonBackground, config.type == Character.Type.Goon);
        m_Frames.Show(config.type);
        ChooseTab(config);
        m_CachedCharacterData = data;
        UpdateJournalBadge();
    }

    protected override void Enabled() =>
        LocalSaveManager.Instance.JournalEntriesViewedCountChangedEvent += UpdateJournalBadge;

    protected override void Disabled() =>
        LocalSaveManager.Instance.JournalEntriesViewedCountChangedEvent -= UpdateJournalBadge;

    /// <summary>
    /// The type and the feature are checked first, which spares the search through the venues. One
    /// venue with an active chapter for the guest is enough; the event venues are left out as they
    /// have no cards.
    /// </summary>
    private static bool HasLoyalty(Character config) =>
        config.type is not (Character.Type.Goon or Character.Type.Specialist)
        && FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.CharacterLoyaltyUpgrades)
        && StaticConfigController.Instance.GetVenueIds()
            .Except(LoyaltyUtils.EventVenues)
            .Any(id => CharacterAppearsInActiveChapterInVenue(config.id, id));

    private void ChooseTab(Character config)
    {
        var hasLoyalty = HasLoyalty(config);
        m_LoyaltyTab.SceneObject.IsActive = hasLoyalty;
        var chosen = hasLoyalty ? m_LoyaltyTab : m_JournalTab;
        m_TabGroup.ResetTabGroup(chosen, "");
        // Sets an absolute position, so showing several guests in turn does not add up the offset.
        m_JournalTab.Transform.LocalPosition = hasLoyalty ? Vector3.Zero : m_NoLoyaltyJournalTabOffset;
        // Announces the chosen tab as if it had been pressed, so listeners learn of it without a
        // tap.
        UITabPressedEvent.Post(chosen);
    }

    private void UpdateJournalBadge()
    {
        if (m_CachedCharacterData is not { } data)
            return;
        // With 5 entries and 3 viewed, the badge shows 2.
        var unread = data.LocIdJournal.Length - LocalSaveManager.Instance.GetNumJournalEntriesViewed(data.id);
        if (unread > 0)
            m_JournalBadge.Text = StringUtils.FormatNumber(unread);
        // The parent is switched, so that whatever surrounds the number disappears with it.
        GameObjectUtils.LazySetActive(m_JournalBadge.SceneObject.Parent, unread > 0);
    }
}
