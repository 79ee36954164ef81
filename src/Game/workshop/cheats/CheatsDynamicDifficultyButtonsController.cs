/*
 * Hides the star and super casual buttons at the start and steps through the setup of the buttons
 * frame by frame. Frame picks the first entry not yet initialized and begins its request, and the
 * shared flag holds back further ones while it is set. The first frame sets that flag for entry 0,
 * so later frames return early.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Controls the difficulty buttons. They stay hidden, because the server cannot report the current difficulty.
/// </summary>
public sealed class CheatsDynamicDifficultyButtonsController : Component
{
    [Authored] internal CheatsDynamicDifficultyButton m_Star1Button;
    [Authored] internal CheatsDynamicDifficultyButton m_Star2Button;
    [Authored] internal CheatsDynamicDifficultyButton m_Star3Button;
    [Authored] internal CheatsDynamicDifficultyButton m_SuperCasualButton;
    [Authored] internal CheatsDynamicDifficultyButton m_GlobalEnableButton;

    /// <summary>One per button.</summary>
    private readonly bool[] m_AreInitialized = new bool[5];
    private bool m_ApiCallInProgress;

    public void InitButtonStatus(int star) => m_ApiCallInProgress = true;

    public void InitGlobalEnableButton() => m_ApiCallInProgress = true;

    protected override void Started()
    {
        foreach (var button in new[] { m_Star1Button, m_Star2Button, m_Star3Button, m_SuperCasualButton })
            SceneNodeView.SetActive(button, false);
    }

    protected override void Frame()
    {
        // IndexOf gives −1 once no entry is false, which ends the setup.
        var next = Array.IndexOf(m_AreInitialized, false);
        if (m_ApiCallInProgress || next < 0)
            return;
        // Entries 0 to 3 are passed on as star numbers; the last, 4, belongs to the global button.
        if (next < m_AreInitialized.Length - 1)
            InitButtonStatus(next);
        else
            InitGlobalEnableButton();
    }
}
