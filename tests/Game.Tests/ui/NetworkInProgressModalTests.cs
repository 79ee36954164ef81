/*
 * Checks when the modal for calls in progress is up. Calls go through SessionManager to the
 * ServerDouble made in the constructor and stay open until a test answers them. Step lets the game
 * react, and IsShown then looks for the modal in the running scenes.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class NetworkInProgressModalTests : GameTest
{
    private readonly ServerDouble m_Server;

    public NetworkInProgressModalTests()
    {
        m_Server = new ServerDouble();
        Load(new Engine.Tests.TestScene("Map"));
    }

    private static bool IsShown => Runtime.Scenes.Find<NetworkInProgressModal>() != null;

    [Fact]
    public void The_player_sees_that_he_has_to_wait_as_soon_as_there_is_something_to_see_and_until_the_answer()
    {
        Send("a", isSilent: false);
        // A slow call is shown only when others wait behind it.
        Send("b", isSilent: false);
        Step(70);
        // Two calls are waiting by now, yet nothing is up until bundle_base is open.
        Assert.False(IsShown);
        TestContent.Open("bundle_base");
        Step(5);
        Assert.True(IsShown);
        m_Server.Answer("{}");
        Step(30);
        // One answer leaves the other call open, so the modal has to outlast it.
        Assert.True(IsShown);
        m_Server.Answer("{}");
        Step(30);
        Assert.False(IsShown);
    }

    [Fact]
    public void Nobody_waits_for_silent_calls()
    {
        TestContent.Open("bundle_base");
        Send("a", isSilent: true);
        Send("b", isSilent: true);
        Step(100);
        Assert.False(IsShown);
    }

    private static void Send(string path, bool isSilent) =>
        SessionManager.Instance.ApiRequest(new HttpRequest(HttpMethod.kPost, path, isSilent, null, null));
}
