/*
 * Checks the two ways a link reaches the game: Put stores it silently for the start, while
 * HandOver raises Arrived in a later step, once the player is there. Take empties the store, so a
 * link is given out once.
 */
namespace Marrowick.Engine.Tests;

public class LaunchLinkTests : EngineTest
{
    private readonly List<string?> m_Taken = [];

    /// <summary>
    /// Taking inside the handler records one entry per notice, or null if there was nothing to
    /// take.
    /// </summary>
    public LaunchLinkTests() => Host.LaunchLink.Arrived += () => m_Taken.Add(Host.LaunchLink.Take());

    [Fact]
    public void The_link_of_the_start_is_given_once_and_without_a_notice()
    {
        Host.LaunchLink.Put("marrowick://play?level=4");
        Step();
        Assert.Equal("marrowick://play?level=4", Host.LaunchLink.Take());
        Assert.Null(Host.LaunchLink.Take());
        Assert.Empty(m_Taken);
    }

    [Fact]
    public void A_link_that_comes_while_the_player_is_away_waits_for_him()
    {
        Host.Send(new PlatformEvent(PlatformEventKind.FocusGained));
        Host.Send(new PlatformEvent(PlatformEventKind.FocusLost));
        Step();
        Host.LaunchLink.HandOver("marrowick://map");
        Host.LaunchLink.HandOver("marrowick://settings");
        Step(3);
        Assert.Empty(m_Taken);

        Host.Send(new PlatformEvent(PlatformEventKind.FocusGained));
        Step(3);
        // Two links came but one notice follows, and the later link has replaced the earlier.
        Assert.Equal(["marrowick://settings"], m_Taken);
    }

    [Fact]
    public void What_is_no_link_is_passed_over()
    {
        foreach (var text in new[] { "", "marrowick://a\nb", "marrowick://" + new string('a', 1_000_000) })
            Host.LaunchLink.HandOver(text);
        Step();
        // Three unusable texts still raise a single notice, with no link behind it.
        Assert.Equal([null], m_Taken);
    }
}
