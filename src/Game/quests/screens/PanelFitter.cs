using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>While its page is open, the panel ends below the page's list. Its upper edge stays. Lengths are in canvas units.</summary>
public sealed class PanelFitter : Component
{
    [Authored] internal CanvasTransform m_Panel = null!;
    [Authored] internal CanvasTransform m_List = null!;

    /// <summary>Scale of the list on the panel.</summary>
    [Authored] internal float m_ListScale = 1;

    /// <summary>Above and below the list together.</summary>
    [Authored] internal float m_Margin;

    /// <summary>Also the height on pages without a fitter.</summary>
    [Authored] internal float m_MaxHeight;

    protected override void LateFrame() =>
        SetHeight(Math.Min(m_List.Size.Y * m_ListScale + m_Margin, m_MaxHeight));

    protected override void Disabled() => SetHeight(m_MaxHeight);

    private void SetHeight(float height) =>
        m_Panel.OffsetMin = new Vector2(m_Panel.OffsetMin.X, m_Panel.OffsetMax.Y - height);
}
