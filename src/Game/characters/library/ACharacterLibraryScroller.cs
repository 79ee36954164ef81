/*
 * Builds a scrollable list with one slot for each guest and leaves the layout to subclasses.
 * Populate lets MakeRoom size the content, puts each copy of the prefab where PlaceOf says and
 * keeps the slots, so that RefreshSlots can update them later. MakeRoom runs before the first
 * PlaceOf, so a subclass can base the positions on the resized content.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>List of all guests, with a slot for each.</summary>
public abstract class ACharacterLibraryScroller : Component
{
    [Authored] internal CanvasTransform m_ScrollViewContent;

    /// <summary>Has a <see cref="NewCharacterLibrarySlot"/>.</summary>
    [Authored] internal SceneObject m_CharacterSlotPrefab;

    /// <summary>Number of guests met, and the total.</summary>
    [Authored] internal Label? m_CharacterCountText;

    private readonly List<NewCharacterLibrarySlot> m_LibrarySlots = [];

    protected IReadOnlyList<NewCharacterLibrarySlot> Slots => m_LibrarySlots;

    protected abstract string SlotPrefix { get; }

    public void Populate()
    {
        m_LibrarySlots.Clear();
        var all = GameCharacterInfo.GetAll();
        var size = ((CanvasTransform)m_CharacterSlotPrefab.Transform).SizeDelta;
        MakeRoom(m_ScrollViewContent, size, all.Length);
        foreach (var (i, info) in all.Index())
        {
            var made = m_CharacterSlotPrefab.CopyUnder(m_ScrollViewContent.SceneObject);
            made.Transform.LocalPosition = new Vector3(PlaceOf(i, size, m_ScrollViewContent), 0);
            // The search includes inactive objects, so a prefab that is stored inactive still
            // yields its slot.
            var slot = made.FindBelow<NewCharacterLibrarySlot>(withInactive: true)!;
            slot.Populate(info.config, info.data, SlotPrefix);
            m_LibrarySlots.Add(slot);
        }
        if (m_CharacterCountText != null)
            m_CharacterCountText.Text = StringUtils.FormatNumbers(
                $"{all.Count(static info => IsSeen(info.data))}/{all.Length}");
    }

    public void RefreshSlots()
    {
        foreach (var slot in m_LibrarySlots)
            slot.Refresh(null);
    }

    /// <summary>Resizes the content for this number of slots.</summary>
    protected abstract void MakeRoom(CanvasTransform content, Vector2 slot, int count);

    protected abstract Vector2 PlaceOf(int index, Vector2 slot, CanvasTransform content);

    /// <summary>
    /// A locked guest also counts as met once a journal entry is available, so the first number can
    /// be higher than the number of unlocked guests.
    /// </summary>
    private static bool IsSeen(CharacterData? data) =>
        !CharacterDataUtils.IsCharacterCurrentlyLocked(data) || CharacterDataUtils.IsJournalEntryAvailable(data);
}
