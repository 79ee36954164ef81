/*
 * Lists a guest's journal entries and saves how many were viewed once the list is on screen.
 * Populate stores the guest and the ids first, because the saving step reads both, and saves at
 * once if the list is already active; otherwise Enabled does it later. Populate only adds slots,
 * so ClearEntries has to come first when the content still holds entries.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Journal entries about a guest. They count as read when visible.</summary>
public sealed class CharacterJournalScroller : Component
{
    private const float Edge = 10;

    [Authored] internal CanvasTransform m_Content;

    /// <summary>Each has a <see cref="CharacterJournalSlot"/>.</summary>
    [Authored] internal SceneObject m_JournalSlotPrefab, m_JournalSlotGoonPrefab;

    private string[] m_JournalStringIds = [];
    private CharacterData? m_CachedCharacterData;

    public void Populate(Character config, CharacterData data, string[] journalStringIds)
    {
        (m_JournalStringIds, m_CachedCharacterData) = (journalStringIds, data);
        var template = config.type == Character.Type.Goon ? m_JournalSlotGoonPrefab : m_JournalSlotPrefab;
        var height = ((CanvasTransform)template.Transform).SizeDelta.Y;
        // The edge is counted at the top and bottom: 3 entries of height 50 need 150 + 20 = 170,
        // and the second slot sits at -(50 + 10) = -60.
        m_Content.SetSize(Axis.Vertical, height * journalStringIds.Length + 2 * Edge);
        foreach (var (i, id) in journalStringIds.Index())
        {
            var slot = template.CopyUnder(m_Content.SceneObject);
            slot.Transform.LocalPosition = new Vector3(0, -(height * i + Edge), 0);
            slot.FindBelow<CharacterJournalSlot>(withInactive: true)!.Populate(StringManager.Instance.GetString(id), "");
        }
        // Otherwise the entries count as read when the page opens.
        if (SceneObject.IsActiveInTree)
            SetJournalContentViewed();
    }

    public void ClearEntries()
    {
        // Without a guest, enabling the emptied list saves no count.
        m_CachedCharacterData = null;
        m_Content.SceneObject.DetachAndDestroyChildren();
    }

    public void SetJournalContentViewed()
    {
        if (m_CachedCharacterData is { } data)
            LocalSaveManager.Instance.SetNumJournalEntriesViewed(data.id, m_JournalStringIds.Length);
    }

    protected override void Enabled()
    {
        DismissAllMessageBubblesEvent.Post();
        SetJournalContentViewed();
    }
}
