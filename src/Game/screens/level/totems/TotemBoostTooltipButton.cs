/*
 * Connects a button to the tooltip of one authored boost type. Started hides the tooltip and
 * registers the click handler, which moves the button behind its siblings in order and then shows
 * the text.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Button that explains a totem.</summary>
public sealed class TotemBoostTooltipButton : Component
{
    [Authored] internal TotemBoostType m_TotemType = TotemBoostType.Unknown;
    [Authored] internal Button m_TooltipButton;
    [Authored] internal TotemBoostTooltip m_Tooltip;

    /// <summary>Draws the tooltip above the neighbouring buttons.</summary>
    public void OnClickSortTooltip()
    {
        m_TooltipButton.SceneObject.SiblingIndex = int.MaxValue;
        m_Tooltip.Show(m_TotemType);
    }

    protected override void Started()
    {
        // With an Unknown type no handler is registered, so a click opens nothing.
        if (m_TotemType == TotemBoostType.Unknown)
            return;
        m_Tooltip.Hide();
        m_TooltipButton.Clicked.Add(OnClickSortTooltip);
    }

    protected override void Destroyed() => m_TooltipButton.Clicked.Remove(OnClickSortTooltip);
}
