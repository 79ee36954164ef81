using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Points required to win, read at the start of the level.</summary>
public sealed class VenuePointsForWinConText : Component
{
    [Authored] internal Label m_CollectedPointsText;

    /// <summary>Id of a text with a placeholder for the number.</summary>
    [Authored] internal string m_FormatLocaleId = "";

    public void UpdateCollectedPointsText() =>
        m_CollectedPointsText.Localize(m_FormatLocaleId, [$"{WinConditionTracker.GetCollectedPoints()}"]);

    protected override void Started() => UpdateCollectedPointsText();
}
