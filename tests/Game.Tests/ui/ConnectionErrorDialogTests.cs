/*
 * Checks the dialog that appears when a call to the server fails. Send queues a call through
 * SessionManager, the ServerDouble fails or answers it, and the test then taps a button of the
 * dialog. The paths recorded by the server show which calls went out, and m_Told shows which
 * callers heard of success.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class ConnectionErrorDialogTests : GameTest
{
    /// <summary>
    /// Response code passed to Fail to bring up the connection dialog.
    /// </summary>
    private const int Nothing = -1;

    private readonly ServerDouble m_Server;
    private readonly List<string> m_Told = [];

    public ConnectionErrorDialogTests()
    {
        m_Server = new ServerDouble();
        Load(new Engine.Tests.TestScene("Map"));
    }

    /// <summary>
    /// Takes any window with a WindowMotion for the dialog, so no other may be open.
    /// </summary>
    private static bool IsShown => Runtime.Scenes.Find<WindowMotion>() != null;

    [Fact]
    public void A_new_attempt_sends_the_same_call_and_the_dialog_comes_back_as_long_as_it_fails()
    {
        Send("a");
        // The first call and three new attempts make four failures. After the fourth the dialog
        // still appears, but without Retry.
        for (var attempt = 1; attempt <= 4; attempt++)
        {
            m_Server.Fail(Nothing);
            Step(15);
            Assert.True(IsShown);
            Assert.Equal(attempt <= 3, Runtime.Scenes.FindAll<Button>().Exists(b => b.SceneObject.Name == "Retry"));
            // The answer to the new attempt may arrive before the window has closed.
            if (attempt <= 3)
                TestPopups.Tap("Retry", frames: 1);
        }
        Assert.Equal(["a", "a", "a", "a"], m_Server.Paths);
    }

    [Fact]
    public void When_the_server_is_back_the_game_goes_on()
    {
        Send("a");
        m_Server.Fail(Nothing);
        // Changes the scene between the failure and the dialog, which must show up in the new
        // scene all the same.
        Load(new Engine.Tests.TestScene("Venue"));
        Step(15);
        TestPopups.Tap("Retry");
        Assert.False(IsShown);
        m_Server.Answer("{'success':true}");
        // The answer to the new attempt reaches the callback of the first call, and only once.
        Assert.Equal(["a ok"], m_Told);
    }

    [Theory]
    [InlineData("Later")]
    [InlineData("Escape")]
    public void Without_the_answer_the_next_call_goes_out(string way)
    {
        Send("a");
        // Waits behind "a" and goes out only when that is given up, which closing the dialog does.
        Send("b");
        m_Server.Fail(Nothing);
        Step(15);
        if (way == "Escape")
            TestPopups.PressEscape();
        else
            TestPopups.Tap(way);
        Assert.False(IsShown);
        Assert.Equal(["a", "b"], m_Server.Paths);
    }

    [Fact]
    public void During_maintenance_each_closed_notice_is_a_new_attempt()
    {
        var now = Runtime.Clock.UtcDate.UtcDateTime;
        // The window runs from an hour ago to an hour ahead, so the current time lies within it
        // when the call fails.
        new MaintenanceWindow(now, now.AddHours(-1), now.AddHours(1)).Store();
        Send("a");
        for (var attempt = 0; attempt < 2; attempt++)
        {
            m_Server.Fail(Nothing);
            Step(15);
            Assert.Equal("Maintenance", TestPopups.ShownTitle);
            // Closing the notice sends the call again, so two failures are followed by a third
            // attempt, which is answered.
            TestPopups.Tap("OK");
        }
        m_Server.Answer("{'success':true}");
        Assert.Equal(["a ok"], m_Told);
    }

    private void Send(string path) => SessionManager.Instance.ApiRequest(
        new HttpRequest(HttpMethod.kPost, path, false, (_, _) => m_Told.Add($"{path} ok"), null));
}
