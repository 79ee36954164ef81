/*
 * Checks which action the Android back button runs, by sending Escape keys to the host and reading
 * what the actions added to m_Row. Actions form a stack in which the latest registration answers
 * first. With no action registered, the key leads to a question whether to quit, or to nothing in
 * the intro scene.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public class AndroidBackButtonManagerTests : GameTest
{
    private readonly List<string> m_Row = [];

    private static AndroidBackButtonManager Manager => AndroidBackButtonManager.Instance;

    [Fact]
    public void The_key_goes_to_the_screen_that_asked_last()
    {
        void Below() => m_Row.Add("below");
        void Above() => m_Row.Add("above");
        void Once() => m_Row.Add("once");
        Manager.RegisterBackButtonAction(Below, false);
        Manager.RegisterBackButtonAction(Above, false);
        // The true makes the action leave after one run, so the next press that counts reaches
        // Above.
        Manager.RegisterBackButtonAction(Once, true);
        Press();
        // Too soon after the first.
        Press();
        Step(6);
        Press();
        Step(6);
        // Below lies under Above here, and this call does not silence it: nothing enables it again
        // before the next two presses, yet one of them runs it.
        Manager.SetBackButtonActionEnabled(Below, false);
        Manager.SetBackButtonActionEnabled(Above, false);
        Press();
        AndroidBackButtonManager.UnregisterBackButtonAction(Above);
        Press();
        Step(6);

        Manager.SetBackButtonActionEnabled(Below, false);
        Manager.RegisterBackButtonAction(Above, false);
        // Enabling also counts while another action lies on top: once Above is gone, the last
        // press runs Below.
        Manager.SetBackButtonActionEnabled(Below, true);
        AndroidBackButtonManager.UnregisterBackButtonAction(Above);
        Press();
        Assert.Equal(["once", "above", "below", "below"], m_Row);
    }

    [Fact]
    public void Without_a_screen_the_player_is_asked_whether_to_quit()
    {
        Load(new Engine.Tests.TestScene("IntroAnimatic"));
        // Read only for its effect, so that the manager exists before the first key arrives.
        _ = Manager;
        Press();
        Assert.Single(Host.Scenes.All);
        Load(new Engine.Tests.TestScene("Map"));
        Press();
        TestPopups.Tap("Yes");
        Assert.True(Host.HasEnded);
    }

    private void Press()
    {
        Host.Send(new PlatformEvent(PlatformEventKind.KeyDown) { Key = Key.Escape });
        Host.Send(new PlatformEvent(PlatformEventKind.KeyUp) { Key = Key.Escape });
        // Two steps are too short a wait for another press to count; callers add Step(6) when it
        // should.
        Step(2);
    }
}
