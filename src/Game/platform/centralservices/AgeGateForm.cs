using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Asks how old the player is, and whether he accepts the privacy notice. The year itself is not kept.</summary>
public sealed class AgeGateForm : PlainWindow
{
    private const int AgeOfConsent = 16;
    private const int GreatestAge = 120;

    [Authored] internal InputField? m_Year;
    [Authored] internal ButtonAdv? m_AcceptButton;

    private Action<bool, bool>? m_OnAnswered;

    /// <summary>That which he reaches this year. Null until he has written a year.</summary>
    private int? Age
    {
        get
        {
            var thisYear = Runtime.Clock.LocalDate.Year;
            return m_Year != null
                && int.TryParse(m_Year.Text, NumberStyles.None, CultureInfo.InvariantCulture, out var year)
                && thisYear - year is >= 0 and <= GreatestAge and var age
                    ? age
                    : null;
        }
    }

    /// <param name="onAnswered">Whether he accepts the notice, and whether he is under age.</param>
    public void Populate(Action<bool, bool> onAnswered) => m_OnAnswered = onAnswered;

    public void OnAcceptPressed() => Answer(isAccepted: true);

    /// <summary>The back key says no, too.</summary>
    public override void OnClosePressed() => Answer(isAccepted: false);

    protected override void Frame()
    {
        if (m_AcceptButton != null && m_AcceptButton.IsInteractable != Age.HasValue)
            m_AcceptButton.IsInteractable = Age.HasValue;
    }

    /// <summary>Somebody who turns sixteen this year may not have done so yet.</summary>
    private void Answer(bool isAccepted)
    {
        var isUnderage = Age <= AgeOfConsent;
        Leave(() => m_OnAnswered?.Invoke(isAccepted, isUnderage));
    }
}
