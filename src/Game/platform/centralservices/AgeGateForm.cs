using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Asks for the player's year of birth and consent to the privacy notice. The year is not stored.</summary>
public sealed class AgeGateForm : PlainWindow
{
    private const int AgeOfConsent = 16;
    private const int GreatestAge = 120;

    [Authored] internal InputField m_Year;
    [Authored] internal ButtonAdv m_AcceptButton;

    private Action<bool, bool>? m_OnAnswered;

    /// <summary>Age that the player reaches this year, or null until a year was entered.</summary>
    private int? Age
    {
        get
        {
            var thisYear = Runtime.Clock.LocalDate.Year;
            return int.TryParse(m_Year.Text, NumberStyles.None, CultureInfo.InvariantCulture, out var year)
                && thisYear - year is >= 0 and <= GreatestAge and var age
                    ? age
                    : null;
        }
    }

    /// <param name="onAnswered">Receives whether the notice was accepted, and whether the player is under age.</param>
    public void Populate(Action<bool, bool> onAnswered) => m_OnAnswered = onAnswered;

    public void OnAcceptPressed() => Answer(isAccepted: true);

    /// <summary>Declines; also called by the back key.</summary>
    public override void OnClosePressed() => Answer(isAccepted: false);

    protected override void Frame()
    {
        if (m_AcceptButton.IsInteractable != Age.HasValue)
            m_AcceptButton.IsInteractable = Age.HasValue;
    }

    /// <summary>Treats players who turn sixteen this year as under age, as their birthday may still be ahead.</summary>
    private void Answer(bool isAccepted)
    {
        var isUnderage = Age <= AgeOfConsent;
        Leave(() => m_OnAnswered?.Invoke(isAccepted, isUnderage));
    }
}
