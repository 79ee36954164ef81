/*
 * Follows a change of scene frame by frame, once through the loading screen and once through a
 * restart. The first test notes the percentage shown in each frame and judges the whole run
 * afterwards: its length, the time to read and the movement of the bar.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content.Tests;

public sealed class LoadingScreenTests : ContentTest
{
    [Fact]
    public void A_button_leads_through_the_loading_screen_to_the_next_place()
    {
        Open("GalleryLoading");
        var before = Host.Scenes.Active;
        Tap();
        // The screen is looked up just when the tap has started a transition; otherwise null fails
        // the next check.
        var screen = SceneManager.Instance.IsTransitioning ? Screen : null;
        Assert.NotNull(screen);
        var (percents, frames, framesToRead) = (new List<int>(), 0, 0);
        for (; SceneManager.Instance.IsTransitioning || screen.SceneObject.IsActive; frames++)
        {
            // The loading screen covers everything, so a second tap must not reach the button.
            if (frames == 20)
                Tap();
            Step();
            percents.Add(int.Parse(screen.m_ProgressPercent.Text.TrimEnd('%')));
            // The first frames pass without content, and they do not count as time to read.
            if (!screen.m_Content.SceneObject.IsActive)
                continue;
            framesToRead++;
            Assert.True(frames > 15, "It flashes up even when loading takes no time.");
            Assert.True(screen.m_ProgressBar.m_Filling.SceneObject.IsActive, "Nell has nothing to walk on.");
        }
        Assert.InRange(frames, 90, 150);
        Assert.InRange(framesToRead, 60, frames);
        // Equal to its sorted self means that the percentage may pause but not fall.
        Assert.Equal(percents.Order(), percents);
        Assert.Equal(100, percents[^1]);
        // The list is sorted, so equal values are neighbouring frames and the bar may rest for at
        // most 19 of them. 0 and 100 may stay longer. A bar that jumps from 0 to 100 leaves
        // nothing to count, and Max then throws.
        Assert.True(
            percents.Where(static percent => percent is > 0 and < 100).CountBy(static percent => percent).Max(static same => same.Value) < 20,
            $"The bar stands still: {string.Join(' ', percents)}");
        // The button leads to a scene of the same name, so comparing objects is what shows that a
        // new one was opened.
        Assert.NotSame(before, Host.Scenes.Active);
        Assert.Equal("GalleryLoading", Host.Scenes.Active!.Name);
        Assert.False(screen.SceneObject.IsActive);
    }

    [Fact]
    public void A_restart_leads_to_the_first_scene_and_shows_nothing_on_the_way()
    {
        Open("GalleryLoading");
        SessionManager.Instance.RestartGame(useForcedRestartScene: true);
        Step(20);
        while (!SceneTransitionUI.IsComplete)
            Step();
        Assert.Equal(GameScenes.First, Host.Scenes.Active!.Name);
        // Waits on, so that a further transition starting after the first would be noticed.
        Step(30);
        Assert.False(SceneManager.Instance.IsTransitioning);
    }

    private SceneTransitionUI Screen => Host.Scenes.Find<SceneTransitionUI>(withInactive: true)!;

    /// <summary>
    /// Taps the middle of the display, so the scene must have its button there.
    /// </summary>
    private void Tap()
    {
        var (width, height) = Host.Display.Size;
        new InputScript([$"tap {width / 2} {height / 2}", "wait 0.1"]).Play(Host);
    }
}
