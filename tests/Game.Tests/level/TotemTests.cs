/*
 * Follows timed totem boosts from their start to their expiry and checks three views of them: the
 * notices for the player, the seconds left and the update event. Give replaces the player's
 * totems, Pass moves the server clock, and Notices turns the tracker's two queues into a short
 * text. Expiry times and clock both count from Start, so a test can reckon in plain seconds.
 */
namespace Marrowick.Game.Tests;

public sealed class TotemTests : GameTest
{
    /// <summary>
    /// Server time in milliseconds, from which Give and Pass both measure.
    /// </summary>
    private const long Start = 1_780_000_000_000;

    private readonly List<string> m_Heard = [];

    public TotemTests()
    {
        ExpectErrors("MISSING CONFIG");
        ServerTimeController.Instance.SetServerTime(Start);
        Town.Build("1.1.1");
        Town.Play("1.1.1:0");
    }

    private static TotemStatusChangeTracker News => TotemStatusChangeTracker.Instance;

    /// <summary>
    /// Writes '+' for a totem that has started and '-' for one that has expired, so "-FreePlay" is
    /// a single ended type.
    /// </summary>
    private static string Notices => string.Join(
        ' ',
        TotemModal.BuildTotemDisplayQueue(News.AddedTotemQueue, News.RemovedTotemQueue)
            .Select(static totem => $"{(totem.isExpired ? '-' : '+')}{totem.totemType}"));

    [Fact]
    public void A_totem_is_news_when_it_starts_and_when_the_last_of_its_type_ends()
    {
        Give(("freePlay", 60));
        // The totem held before the main view opens is no news, so the notices are still empty
        // afterwards.
        MainViewHasOpenedEvent.Post();
        var totems = TotemBoostManager.Instance;
        totems.OnTotemsUpdate += types => m_Heard.Add(string.Join(' ', types));
        Assert.Equal("", Notices);

        Give(("freePlay", 60), ("freePlay", 30), ("goldDrop", 20));
        // Times of one type add up: 60 + 30 = 90. A second freePlay is no news because the type
        // was already running.
        Assert.Equal(("+GoldDrop", 90), (Notices, totems.GetTotemBoostTotalTimeLeft(TotemBoostType.FreePlay)));

        Pass(40);
        // The totem of 30 seconds is over and the one of 60 has just under 20 left, so freePlay
        // goes on without a notice.
        Assert.Equal(("", 19), (Notices, totems.GetTotemBoostTotalTimeLeft(TotemBoostType.FreePlay)));
        Pass(61);
        // With no freePlay left the time is -1, not 0.
        Assert.Equal(("-FreePlay", -1), (Notices, totems.GetTotemBoostTotalTimeLeft(TotemBoostType.FreePlay)));
        Assert.Equal(["FreePlay", "GoldDrop FreePlay", "FreePlay", ""], m_Heard);
    }

    private static void Give(params (string Type, int Seconds)[] totems) =>
        PlayerDataController.Instance.ReplaceActiveTotemBoosts(
        [
            .. totems.Select(static totem => Rows.Read(
                ActiveTotemBoost.Parse, $"{{'type':'{totem.Type}', 'expires':{Start + 1000 * totem.Seconds}}}")),
        ]);

    /// <summary>
    /// The seconds count from Start and not from the last call: Pass(61) after Pass(40) moves the
    /// clock by 21 seconds. The frame lets the expiry be noticed.
    /// </summary>
    private void Pass(int seconds)
    {
        ServerTimeController.Instance.SetServerTime(Start + 1000 * seconds);
        Step();
    }
}
