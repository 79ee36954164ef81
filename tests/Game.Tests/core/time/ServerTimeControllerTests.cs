/*
 * Checks that ServerTimeController carries the server's time forward between answers, stands still
 * while the player is away, and asks the server again after a long absence. DrivenTime replaces
 * the machine's clock, so seconds pass only by Step and Advance. Send plays the platform's events,
 * and ServerDouble takes the place of the server.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public class ServerTimeControllerTests : GameTest
{
    private const long Start = 1_780_000_000_000;

    private readonly DrivenTime m_Time = new();

    private static ServerTimeController Server => ServerTimeController.Instance;

    protected override HostOptions Options() => new() { Time = m_Time, StartHooks = StartHooks.InOrder };

    [Fact]
    public void Server_time_goes_on_by_itself_whatever_the_machine_says()
    {
        Assert.Equal(0, Server.GetServerTimeMS());
        Step(7);
        Server.SetServerTime(Start);
        Step(30);
        // Setting the machine's date back must not matter: 30 frames make exactly 1000
        // milliseconds.
        m_Time.SetDate(DateTimeOffset.UnixEpoch);
        Assert.Equal(Start + 1000, Server.GetServerTimeMS());
        Assert.Equal(DateTimeKind.Utc, Server.GetServerDateTime().Kind);
    }

    [Theory]
    [InlineData(29, false)]
    [InlineData(31, true)]
    public void It_stands_while_the_player_is_away_and_goes_on_even_if_the_server_is_gone(
        int secondsAway, bool isServerAsked)
    {
        var server = new ServerDouble();
        SceneObject.Create("application").AddComponent<MarrowickApplicationController>();
        Send(PlatformEventKind.FocusGained);
        Server.SetServerTime(Start);
        Send(PlatformEventKind.FocusLost);
        m_Time.Advance(secondsAway);
        Assert.Equal(Start, Server.GetServerTimeMS());
        Send(PlatformEventKind.FocusGained);
        if (isServerAsked)
            server.Fail(-1);
        // The absence is added on return even without an answer. The 100 milliseconds leave room
        // for the frames run since then.
        Assert.InRange(Server.GetServerTimeMS(), Start + secondsAway * 1000, Start + secondsAway * 1000 + 100);
    }

    [Fact]
    public void The_server_is_asked_anew_after_a_long_time_away_however_the_player_left()
    {
        var server = new ServerDouble();
        SceneObject.Create("application").AddComponent<MarrowickApplicationController>();
        Send(PlatformEventKind.FocusGained);
        Server.SetServerTime(Start);
        Send(PlatformEventKind.FocusLost);
        m_Time.Advance(31);
        // The absence counts from the loss of focus. If minimising started it anew, no time would
        // have passed and Restored would ask nothing.
        Send(PlatformEventKind.Minimised);
        Assert.Empty(server.Paths);
        Send(PlatformEventKind.Restored);
        Assert.Equal(["game/timesync"], server.Paths);
    }

    private void Send(PlatformEventKind kind)
    {
        Host.Send(new PlatformEvent(kind));
        Step();
    }
}
