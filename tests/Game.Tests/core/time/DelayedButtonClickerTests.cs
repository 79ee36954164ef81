/*
 * Checks that DelayedButtonClicker, after a press on its source button, clicks other buttons at
 * their scheduled times. The test fills the component while it is a draft, lets it enter the
 * scene, and notes the clicks in a row.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public class DelayedButtonClickerTests : GameTest
{
    [Fact]
    public void One_press_brings_others_at_their_times()
    {
        var row = new List<string>();
        var source = NewButton();
        var (first, second) = (NewButton(), NewButton());
        // A button that the player cannot press is still clicked by the schedule.
        first.IsInteractable = false;
        first.Clicked.Add(() => row.Add("first"));
        second.Clicked.Add(() => row.Add("second"));
        var clicker = SceneObject.Draft("clicker").AddComponent<DelayedButtonClicker>();
        clicker.m_SourceButton = source;
        // The entries are deliberately out of order, and one has no target and must do no harm.
        clicker.m_Schedule =
        [
            new() { target = second, secondsSinceStart = 0.5f },
            new(),
            new() { target = first, secondsSinceStart = 0.1f },
        ];
        clicker.SceneObject.Enter();

        source.Clicked.Raise();
        // Ten frames are a third of a second, past 0.1 but short of 0.5; ten more pass 0.5.
        Step(10);
        Assert.Equal(["first"], row);
        Step(10);
        Assert.Equal(["first", "second"], row);
        clicker.IsEnabled = false;
        source.Clicked.Raise();
        Step(20);
        Assert.Equal(2, row.Count);
    }

    private static Button NewButton()
    {
        var button = SceneObject.Draft("button", transform: new CanvasTransform());
        button.Enter();
        return button.AddComponent<Button>();
    }
}
