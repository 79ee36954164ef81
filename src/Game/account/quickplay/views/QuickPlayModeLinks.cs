/*
 * Turns the enabled flags of three links into one choice, then applies it to their scene objects.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows only one destination. Quick play has priority over VIP levels, and those over the story.</summary>
public sealed class QuickPlayModeLinks
{
    [Authored] public QuickPlayModeLink StoryMode = new();
    [Authored] public QuickPlayModeLink VIPMode = new();
    [Authored] public QuickPlayModeLink InfiniteMode = new();

    public void UpdateActiveMode()
    {
        // The choice must come first, because the second call only copies RootShouldBeActive to
        // the scene.
        SetModeShouldBeActive();
        SetActiveRootObject();
    }

    public void SetModeShouldBeActive()
    {
        // The story link is the fallback and is shown even when its own ModeEnabled is false.
        var shown = InfiniteMode.ModeEnabled ? InfiniteMode : VIPMode.ModeEnabled ? VIPMode : StoryMode;
        foreach (var link in (ReadOnlySpan<QuickPlayModeLink>)[StoryMode, VIPMode, InfiniteMode])
            link.RootShouldBeActive = link == shown;
    }

    public void SetActiveRootObject()
    {
        foreach (var link in (ReadOnlySpan<QuickPlayModeLink>)[StoryMode, VIPMode, InfiniteMode])
            SceneNodeView.SetActive(link.RootObject, link.RootShouldBeActive);
    }
}
