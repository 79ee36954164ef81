/*
 * Turns taps on the two cheat buttons into requests to DailyGoalsManager. CountTap lowers the
 * button's counter and makes its text opaque; FadeCheats, called each frame, fades the text and
 * restores the counter once the text is invisible. A tap thus has to come before the text of the
 * last one has gone.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Developer cheat: three quick taps complete the current goal or request new ones.</remarks>
public sealed partial class DailyGoalsSlot
{
    private const int CHEAT_NUM_TAPS = 3;
    /// <summary>
    /// Serves as alpha and as seconds: Fade takes the frame time off the alpha, so a text set to 1
    /// is gone after one second.
    /// </summary>
    private const float CHEAT_TIME_TO_TAP = 1;

    [Authored] internal ButtonAdv m_CheatAdvanceButton;
    [Authored] internal Label m_CheatAdvanceText;
    [Authored] internal ButtonAdv m_CheatResetButton;
    [Authored] internal Label m_CheatResetText;

    private int m_CheatAdvanceNumTapsLeft = CHEAT_NUM_TAPS;
    private int m_CheatResetNumTapsLeft = CHEAT_NUM_TAPS;

    public void OnCheatAdvanceButtonPressed()
    {
        // The tap is counted first, even without a goal to advance. The full target is sent as
        // progress to add, which is enough from any starting point.
        if (CountTap(ref m_CheatAdvanceNumTapsLeft, m_CheatAdvanceText, "advance", "advancing")
            && m_CurDisplayGoal is { } goal && !goal.IsComplete())
            Goals.CheatAdvanceGoal(m_CurGoalSet!.type, goal.number, goal.target);
    }

    public void OnCheatResetButtonPressed()
    {
        if (CountTap(ref m_CheatResetNumTapsLeft, m_CheatResetText, "reset", "resetting") && m_CurGoalSet is { } set)
            Goals.CheatResetGoals(set.type);
    }

    /// <returns>Whether it was the last tap required.</returns>
    private static bool CountTap(ref int tapsLeft, Label text, string deed, string doing)
    {
        if (!CheatsController.Instance.Enabled)
            return false;
        tapsLeft--;
        text.Text = tapsLeft > 0 ? $"{tapsLeft} taps till cheat {deed}..." : $"Cheat {doing}...";
        text.Colour = text.Colour.WithAlpha(CHEAT_TIME_TO_TAP);
        // True at exactly 0: further taps go to -1 and below, and do nothing until the text has
        // faded.
        return tapsLeft == 0;
    }

    private static void Fade(Label text, ref int tapsLeft)
    {
        var alpha = Math.Max(text.Colour.A - Runtime.Clock.FrameTime, 0);
        text.Colour = text.Colour.WithAlpha(alpha);
        if (alpha == 0)
            tapsLeft = CHEAT_NUM_TAPS;
    }

    private void SetUpCheats()
    {
        var isOn = CheatsController.Instance.Enabled;
        GameObjectUtils.LazySetActive(m_CheatAdvanceButton, isOn);
        GameObjectUtils.LazySetActive(m_CheatResetButton, isOn);
        foreach (var text in new[] { m_CheatAdvanceText, m_CheatResetText })
        {
            text.IsEnabled = isOn;
            text.Colour = text.Colour.WithAlpha(0);
        }
    }

    private void FadeCheats()
    {
        Fade(m_CheatAdvanceText, ref m_CheatAdvanceNumTapsLeft);
        Fade(m_CheatResetText, ref m_CheatResetNumTapsLeft);
    }
}
