using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A tutorial that the player has before him.</summary>
public sealed class TutorialCheatSlotView : Component
{
    [Authored] internal Label tutorialNameText = null!;

    public Action<string>? OnTutorialSkipped { get; set; }

    public void OnSkipButtonClicked() => OnTutorialSkipped?.Invoke(tutorialNameText.Text);
}
