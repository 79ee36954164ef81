/*
 * Fills a progress bar over fillTime seconds while tips change every tipDelay seconds, then swaps
 * the bar for the play button. Frame drives both countdowns independently, so tips go on changing
 * after the bar is full.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Progress bar that fills by itself, with rotating tips. Then the player can continue.</summary>
public sealed class OpeningSplash : Component
{
    [Authored] internal SceneObject progressContainer;
    [Authored] internal Image progressBar;

    /// <summary>Seconds.</summary>
    [Authored] internal float fillTime = 5;

    [Authored] internal Button playButton;
    [Authored] internal Label tipText;
    [Authored] internal List<string> tipStrings = [];

    /// <summary>Seconds per tip.</summary>
    [Authored] internal float tipDelay = 2;

    /// <summary>Random order of the tips, which repeats.</summary>
    private readonly List<int> m_TipRandomIndexes = [];

    private int m_TipRandomIndex;
    private float m_NextTipDelay;
    private float m_ProgressValue;

    public void ShowNewTip()
    {
        if (m_TipRandomIndexes.Count == 0)
            Shuffle();
        // Still empty after Shuffle means that there are no tips. Returning avoids a remainder by
        // zero below and leaves m_NextTipDelay at 0, so Frame does not ask again.
        if (m_TipRandomIndexes.Count == 0)
            return;
        tipText.Text = tipStrings[m_TipRandomIndexes[m_TipRandomIndex]];
        // Wraps to the start of the same order: with three tips the positions run 0, 1, 2, 0.
        m_TipRandomIndex = (m_TipRandomIndex + 1) % m_TipRandomIndexes.Count;
        m_NextTipDelay = tipDelay;
    }

    protected override void Started()
    {
        ShowProgress();
        SceneNodeView.SetActive(playButton, false);
        ShowNewTip();
    }

    protected override void Frame()
    {
        if (m_ProgressValue < 1 && fillTime > 0)
        {
            // Adds the frame's share of the fill time: 0.1 seconds of 5 adds 0.02. The cap at 1
            // stops the last frame from overshooting.
            m_ProgressValue = Math.Min(1, m_ProgressValue + Runtime.Clock.FrameTime / fillTime);
            ShowProgress();
            if (m_ProgressValue >= 1)
            {
                SceneNodeView.SetActive(progressContainer, false);
                SceneNodeView.SetActive(playButton, true);
            }
        }
        // A tipDelay of zero or less ends here each frame, so the first tip stays.
        if (m_NextTipDelay <= 0)
            return;
        m_NextTipDelay -= Runtime.Clock.FrameTime;
        if (m_NextTipDelay <= 0)
            ShowNewTip();
    }

    private void ShowProgress() => progressBar.FillAmount = m_ProgressValue;

    private void Shuffle()
    {
        for (var i = 0; i < tipStrings.Count; i++)
        {
            m_TipRandomIndexes.Add(i);
            // Index i is appended and then swapped with a random place among the first i + 1
            // entries, itself included. The list therefore holds each tip index exactly once.
            var other = RandomUtils.GetRange(this, 0, i + 1);
            (m_TipRandomIndexes[i], m_TipRandomIndexes[other]) = (m_TipRandomIndexes[other], m_TipRandomIndexes[i]);
        }
    }
}
