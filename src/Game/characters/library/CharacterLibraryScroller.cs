/*
 * Fills a grid with one slot for each guest, row by row. Populate sizes the content, copies the
 * prefab and keeps the slots, then announces the first one when all are in place. RefreshSlots
 * makes the kept slots read the current player data again.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Grid of all guests with four columns.</summary>
public sealed class CharacterLibraryScroller : Component
{
    private const int Columns = 4;
    private const float Start = 12, Air = 140;

    [Authored] internal CanvasTransform m_ScrollViewContent;

    /// <summary>Has a <see cref="CharacterLibrarySlot"/>.</summary>
    [Authored] internal SceneObject m_CharacterSlotPrefab;

    private readonly List<CharacterLibrarySlot> m_LibrarySlots = [];

    public void Populate()
    {
        m_LibrarySlots.Clear();
        var all = GameCharacterInfo.GetAll();
        var size = ((CanvasTransform)m_CharacterSlotPrefab.Transform).SizeDelta;
        // Rounds the number of rows up: 9 guests give 8 / 4 + 1 = 3 rows and 8 guests give 7 / 4 +
        // 1 = 2.
        m_ScrollViewContent.SetSize(Axis.Vertical, size.Y * ((all.Length - 1) / Columns + 1) + Air);
        foreach (var (i, info) in all.Index())
        {
            var made = m_CharacterSlotPrefab.CopyUnder(m_ScrollViewContent.SceneObject);
            // The halves centre a slot in its cell: index 5 is column 1 of row 1, so x is 12 plus
            // 1.5 widths and y is -1.5 heights.
            made.Transform.LocalPosition =
                new Vector3(Start + size.X * (0.5f + i % Columns), -size.Y * (0.5f + i / Columns), 0);
            var slot = made.FindBelow<CharacterLibrarySlot>(withInactive: true)!;
            slot.Populate(info.config, info.data);
            m_LibrarySlots.Add(slot);
        }
        // With slotShouldIgnore set, the slots skip this event, so the first guest is announced
        // without its slot being highlighted.
        if (m_LibrarySlots is [var first, ..])
            CharacterLibrarySlotSelectedEvent.Post(first.SceneObject, slotShouldIgnore: true);
    }

    public void RefreshSlots()
    {
        foreach (var slot in m_LibrarySlots)
            slot.Refresh(null);
    }
}
