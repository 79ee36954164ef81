/*
 * Asks TotemBoostManager in each frame for the seconds left of one boost type, but formats and
 * assigns the text only when that number differs from the one seen last.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Remaining time of a totem.</summary>
public sealed class TotemBoostCountdownBadge : Component
{
    [Authored] internal TotemBoostType m_BoostType = TotemBoostType.Unknown;
    [Authored] internal Label m_TimeRemainingText;

    private long m_PreviousSecondsRemaining;

    /// <summary>Updates the text. An expired totem keeps its last text.</summary>
    public void FormatTimeRemaining()
    {
        var seconds = TotemBoostManager.Instance.GetTotemBoostTotalTimeLeft(m_BoostType);
        if (seconds == m_PreviousSecondsRemaining)
            return;
        m_PreviousSecondsRemaining = seconds;
        // An inactive type yields −1, which is remembered but not printed, so the label is left
        // alone at zero and below.
        if (seconds >= 1)
            m_TimeRemainingText.Text =
                TimeFormatUtils.TextFormatTimeToOneUnit((int)seconds, useShorthandTimeUnits: true);
    }

    protected override void Enabled() => FormatTimeRemaining();

    protected override void Frame() => FormatTimeRemaining();
}
