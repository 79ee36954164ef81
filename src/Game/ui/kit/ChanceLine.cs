/*
 * Fills one row of a prize list, with the note taking the place of the percentage when there is
 * one.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Line of a <see cref="ChanceList"/>.</summary>
public sealed class ChanceLine : Component
{
    [Authored] internal AsyncImageLAF m_Icon = null!;
    [Authored] internal Label m_Name = null!;
    [Authored] internal Label m_Share = null!;

    public void Show(Chance chance)
    {
        m_Icon.SetSpriteAsync(chance.Icon);
        m_Name.Text = StringUtils.FirstToUpper(chance.Name);
        // A share of 0.1234 becomes 12.3 before formatting.
        m_Share.Text = chance.Note ?? StringUtils.FormatPercent(Math.Round(chance.Share * 100, 1));
    }
}
