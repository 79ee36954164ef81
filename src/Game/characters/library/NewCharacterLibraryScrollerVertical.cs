/*
 * Lays guests out in centred rows of five, building the slots when first enabled and only
 * refreshing them later.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Overview of all guests.</summary>
public sealed class NewCharacterLibraryScrollerVertical : ACharacterLibraryScroller
{
    private const int Columns = 5;
    private const float Air = 12;

    private bool m_IsInitialized;
    private int m_Count;

    protected override string SlotPrefix => "vertical_scroller_";

    protected override void Enabled()
    {
        if (m_IsInitialized)
            RefreshSlots();
        else
            Populate();
        m_IsInitialized = true;
    }

    protected override void MakeRoom(CanvasTransform content, Vector2 slot, int count)
    {
        // PlaceOf needs the count to find the length of the last row, so it must be stored first.
        m_Count = count;
        // Rounds the rows up: 11 guests need (11 - 1) / 5 + 1 = 3.
        content.SetSize(Axis.Vertical, slot.Y * ((count - 1) / Columns + 1) + Air);
    }

    /// <summary>The last row is centred, too.</summary>
    protected override Vector2 PlaceOf(int index, Vector2 slot, CanvasTransform content)
    {
        var (row, column) = Math.DivRem(index, Columns);
        var inRow = Math.Min(m_Count - row * Columns, Columns);
        // With 12 guests, index 10 is in row 2 with inRow 2, so it sits half a slot left of the
        // centre.
        return new(content.Rect.Width / 2 + slot.X * (column - (inRow - 1) / 2f), -slot.Y * (row + 0.5f));
    }
}
