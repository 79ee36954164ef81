using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>How much of what the level asks for there is when it starts.</summary>
public sealed class VenuePointsForWinConText : Component
{
    [Authored] internal Label? m_CollectedPointsText;

    /// <summary>Of a text with room for the number.</summary>
    [Authored] internal string m_FormatLocaleId = "";

    public void UpdateCollectedPointsText()
    {
        if (m_CollectedPointsText != null)
        {
            m_CollectedPointsText.Text = StringManager.Instance.GetString(
                m_FormatLocaleId, [$"{WinConditionTracker.GetCollectedPoints()}"]);
        }
    }

    protected override void Started() => UpdateCollectedPointsText();
}
