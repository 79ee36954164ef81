using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lays out rows from top to bottom, and sizes the scroll content to fit.</summary>
/// <param name="firstRow">Distance from the top to the centre of the first row, without spacing.</param>
internal sealed class CheatSlotList(CanvasTransform content, SceneObject template, float rowHeight, float firstRow)
{
    private const float Air = 10;
    private const float Left = -250;

    private int m_RowCount;

    public void SetHeight(int entries, float air)
    {
        var height = rowHeight * entries + Air + air;
        content.SetSize(Axis.Vertical, height);
        content.AnchoredPosition = new Vector2(Left, -height / 2);
    }

    public SceneObject AddRow()
    {
        var row = template.CopyUnder(content.SceneObject);
        var (width, height) = (content.Size.X, content.Size.Y);
        ((CanvasTransform)row.Transform).AnchoredPosition =
            new Vector2(width / 2, height / 2 - firstRow - Air - rowHeight * m_RowCount++);
        row.IsActive = true;
        return row;
    }
}
