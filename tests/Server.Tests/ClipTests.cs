/*
 * Follows a clip from its start to the goods it pays. Clips.Start gives a ticket or null,
 * Clips.Finish turns the ticket into a payment once enough time has passed, and
 * ClipPayments.Redeem turns payments into rewards. Most tests run on their own saved turns for a
 * player who has the needed feature; one goes through the server with a player who lacks it.
 */
using System.Net;

namespace Marrowick.Server.Tests;

public sealed class ClipTests : ServerTest
{
    private const string Rewarded = "rewardedInterstitial";

    private readonly TestTurns m_Turns = new();

    /// <summary>
    /// Saved here, so that every later turn of m_Turns finds the feature unlocked. The server's
    /// player is a different one and does not get it.
    /// </summary>
    public ClipTests()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        turn.Grant(new ItemQuantity("featureUnlock", 6, 1));
        m_Turns.Save(turn);
    }

    public override void Dispose()
    {
        m_Turns.Dispose();
        base.Dispose();
    }

    [Fact]
    public async Task Without_the_feature_no_clip_is_paid()
    {
        var client = await LogIn();

        var login = await client.Ask("game/player/login", new { client.PlayerId });
        Assert.Equal(0, (int)login["dailyRewardedAdsAvailable"]!);
        var start = await client.Ask("game/ad/start", new
        {
            Type = Rewarded, Placement = "energy_refill", CustomData = Reward(102),
        });
        Assert.Null(start["ticket"]);
        var (status, _) = await client.Send(client.Write("game/ad/finish", new { Ticket = "" }));
        Assert.Equal(HttpStatusCode.BadRequest, status);
        Assert.Empty((await client.Ask("game/payment/unredeemed/get"))["payments"]!.AsArray());
        // An unknown payment is no error: the answer has no rewards but still carries the player.
        var redeemed = await client.Ask("game/payment/redeem", new { PaymentIds = new[] { "invented" } });
        Assert.Empty(redeemed["rewards"]!.AsArray());
        Assert.Equal(client.PlayerId, (string)redeemed["player"]!["id"]!);
    }

    [Fact]
    public void A_clip_is_paid_once_and_after_its_time()
    {
        var ticket = Start("energy_refill", 102)!;
        // One second is too early; the five below make it six, which is enough.
        m_Turns.Clock.Advance(1);
        Assert.Throws<RefusedException>(() => Finish(ticket));
        m_Turns.Clock.Advance(5);

        var payment = Finish(ticket).Payment;
        // Finishing again returns the same payment instead of making a second one.
        Assert.Equal(payment.Id, Finish(ticket).Payment.Id);

        Assert.Equal(("Video", new ItemQuantity("energy", 0, 5)), (payment.Type, Assert.Single(payment.Items)));
        var open = Assert.Single(Take(ClipPayments.FindOpen).Payments);
        Assert.Equal(payment.Id, open.Id);
        // The repeated id counts once and the foreign one is passed over, so 5 energy comes, not
        // 10.
        var answer = Take(turn => ClipPayments.Redeem(turn, new([payment.Id, payment.Id, "another's"])));
        Assert.Equal(5, Assert.Single(answer.Rewards).Quantity);
        Assert.Equal(35, (double)answer.Player["energy"]!["energy"]!);
        Assert.Empty(Take(turn => ClipPayments.Redeem(turn, new([payment.Id]))).Rewards);
        Assert.Empty(Take(ClipPayments.FindOpen).Payments);
    }

    [Fact]
    public void Two_clips_are_paid_a_day_and_apart_from_them_one_wherever_there_is_a_limit()
    {
        // Still 2 left, so this placement does not use up the two a day. It has its own limit of
        // one, as the next line shows.
        Assert.Equal(2, Watch("energy_refill", 102));
        Assert.Null(Start("energy_refill", 102));
        Assert.Equal(1, Watch("quest", 101));
        Assert.Equal(0, Watch("deep_link", 101));
        Assert.Null(Start("deep_link", 101));
        // A placement with its own limit is still paid when the shared count is 0.
        Assert.Equal(0, Watch("global_store_slot", 100));

        var wall = Start("hc", type: "offerWall")!;
        m_Turns.Clock.Advance(6);
        Assert.Equal("OfferWall", Finish(wall).Payment.Type);
        Assert.Null(Start("deeplink", type: "offerWall"));

        m_Turns.Clock.Advance(24 * 60 * 60);
        Assert.Equal(2, Take(Clips.CountAvailable));
        Assert.Equal(2, Watch("energy_refill", 102));
        // Four clips and the offer wall on the first day and one clip on the second; none was
        // redeemed, so all six are open.
        Assert.Equal(6, Take(ClipPayments.FindOpen).Payments.Count);
    }

    /// <summary>
    /// Several rows differ in one detail from requests accepted above: deep_link takes reward 101
    /// with quantity 1, but not with 99 or without the prefix.
    /// </summary>
    [Theory]
    [InlineData(Rewarded, "energy_refill", "rewardId rewarditem_701 quantity 1")]
    [InlineData(Rewarded, "energy_refill", "rewardId rewarditem_100 quantity 1")]
    [InlineData(Rewarded, "deep_link", "rewardId rewarditem_101 quantity 99")]
    [InlineData(Rewarded, "deep_link", "rewardId 101 quantity 1")]
    [InlineData(Rewarded, "deep_link", null)]
    [InlineData(Rewarded, "invented", "rewardId rewarditem_101 quantity 1")]
    [InlineData("interstitial", "deep_link", "rewardId rewarditem_101 quantity 1")]
    [InlineData("offerWall", "ep", null)]
    public void Nothing_else_can_be_asked_for(string type, string placement, string? customData) =>
        Assert.Null(Take(turn => Clips.Start(turn, new(type, placement, customData))).Ticket);

    private static string Reward(int id) => $"rewardId rewarditem_{id} quantity 1";

    /// <summary>
    /// The default reward 0 names no real item; the offer wall gets its ticket all the same.
    /// </summary>
    private string? Start(string placement, int reward = 0, string type = Rewarded) =>
        Take(turn => Clips.Start(turn, new(type, placement, Reward(reward)))).Ticket;

    private Clips.FinishAnswer Finish(string ticket) => Take(turn => Clips.Finish(turn, new(ticket)));

    /// <summary>Returns the number of clips that can still be paid today.</summary>
    private int Watch(string placement, int reward)
    {
        var ticket = Start(placement, reward)!;
        m_Turns.Clock.Advance(6);
        return Finish(ticket).DailyRewardedAdsAvailable;
    }

    /// <summary>
    /// Each call gets a turn of its own, so only saved state links the steps. When the call throws,
    /// nothing is saved.
    /// </summary>
    private T Take<T>(Func<Turn, T> call)
    {
        var turn = m_Turns.Begin();
        var answer = call(turn);
        m_Turns.Save(turn);
        return answer;
    }
}
