using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Row of guests at the bottom of the library.</summary>
public sealed class NewCharacterLibraryScrollerHorizontal : ACharacterLibraryScroller
{
    private const float Start = 15, End = 225;

    [Authored] internal ScrollView m_ScrollRect;

    protected override string SlotPrefix => "horizontal_scroller_";

    /// <summary>Selects the first guest who can reach a new level, or else the first one.</summary>
    public void SelectFirst()
    {
        var first = Slots.OrderByDescending(static slot =>
                CharacterDataUtils.DoesCharacterHaveEnoughHeartsToLevelUp(slot.GetCharacterData(), slot.GetConfig()))
            .FirstOrDefault();
        if (first != null)
            CharacterLibrarySlotSelectedEvent.Post(first.SceneObject, slotShouldIgnore: true);
    }

    /// <summary>Selects the guest's slot, and scrolls to it by whole slots if the row has no room for all of them.</summary>
    public void ScrollToCharacter(int characterId)
    {
        var (index, slot) = Slots.Index().FirstOrDefault(entry => entry.Item.GetConfig()?.id == characterId);
        if (slot == null)
            return;
        slot.OnSlotButtonPressed();
        var view = m_ScrollRect.Viewport != null ? m_ScrollRect.Viewport : m_ScrollRect.Transform;
        var (row, seen) = (m_ScrollRect.Content!.Size.X, view.Size.X);
        var (hidden, width) = (row - seen, (row - Start - End) / Slots.Count);
        var passed = row - End <= seen ? 0 : MathF.Floor(hidden * index / Slots.Count / width);
        m_ScrollRect.SetPosition(Axis.Horizontal, passed == 0 ? 0 : passed * width / hidden);
    }

    protected override void MakeRoom(CanvasTransform content, Vector2 slot, int count) =>
        content.SetSize(Axis.Horizontal, slot.X * count + Start + End);

    protected override Vector2 PlaceOf(int index, Vector2 slot, CanvasTransform content) =>
        new(Start + slot.X * (index + 0.5f), -content.Size.Y / 2);
}
