using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A bar that fills by itself, and words of advice in turn. Then the player can go on.</summary>
public sealed class OpeningSplash : Component
{
    [Authored] internal SceneObject? progressContainer;
    [Authored] internal Image? progressBar;

    /// <summary>Seconds.</summary>
    [Authored] internal float fillTime = 5;

    [Authored] internal Button? playButton;
    [Authored] internal Label? tipText;
    [Authored] internal List<string> tipStrings = [];

    /// <summary>Seconds for each.</summary>
    [Authored] internal float tipDelay = 2;

    /// <summary>The order in which the tips come, again and again.</summary>
    private readonly List<int> tipRandomIndexes = [];

    private int tipRandomIndex;
    private float nextTipDelay;
    private float progressValue;

    public void ShowNewTip()
    {
        if (tipText == null)
            return;
        if (tipRandomIndexes.Count == 0)
            Shuffle();
        if (tipRandomIndexes.Count == 0)
            return;
        tipText.Text = tipStrings[tipRandomIndexes[tipRandomIndex]];
        tipRandomIndex = (tipRandomIndex + 1) % tipRandomIndexes.Count;
        nextTipDelay = tipDelay;
    }

    protected override void Started()
    {
        ShowProgress();
        SceneNodeView.SetActive(playButton, false);
        ShowNewTip();
    }

    protected override void Frame()
    {
        if (progressValue < 1 && fillTime > 0)
        {
            progressValue = Math.Min(1, progressValue + Runtime.Clock.FrameTime / fillTime);
            ShowProgress();
            if (progressValue >= 1)
            {
                SceneNodeView.SetActive(progressContainer, false);
                SceneNodeView.SetActive(playButton, true);
            }
        }
        if (nextTipDelay <= 0)
            return;
        nextTipDelay -= Runtime.Clock.FrameTime;
        if (nextTipDelay <= 0)
            ShowNewTip();
    }

    private void ShowProgress()
    {
        if (progressBar != null)
            progressBar.FillAmount = progressValue;
    }

    private void Shuffle()
    {
        for (var i = 0; i < tipStrings.Count; i++)
        {
            tipRandomIndexes.Add(i);
            var other = RandomUtils.GetRange(this, 0, i + 1);
            (tipRandomIndexes[i], tipRandomIndexes[other]) = (tipRandomIndexes[other], tipRandomIndexes[i]);
        }
    }
}
