/*
 * Checks brisko mode, in which enough points make the attendant and the countdowns faster for a
 * while. The constructor unlocks the meter and places meter and avatar. Each test calls Begin to
 * start the systems, earns points through Earn and reads the result from IsOn and the entities.
 * Tables sets the numbers behind the expectations: 10 points, 2 seconds, speed 1.5 and timers
 * twice as fast.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class BriskoModeTests : LevelTest
{
    private readonly GameEntity m_Meter;
    private readonly GameEntity m_Avatar;

    public BriskoModeTests()
    {
        // The unlock refers to row 4 of featureUnlocks below; without it no points are counted.
        Town.Play("1.1.1:0", "{'type':'featureUnlock', 'refId':4, 'quantity':1}");
        (m_Meter, m_Avatar) = (Place("Meter"), Place("Avatar"));
        m_Meter.AddBriskoMeter(null, null, null, null, null);
        m_Avatar.isAttendant = true;
        Template(AssetInBundle.kBriskoModeActivatedPath);
    }

    protected override string Tables => """
        'featureUnlocks':[{'id':4, 'name':'FrenzyMeter'}],
        'constants':[{'id':'frenzyPointsThreshold', 'value':10}, {'id':'frenzyBoostDuration', 'value':2},
            {'id':'frenzyBoostPimsySpeedMultiplier', 'value':1.5}, {'id':'frenzyBoostTimerSpeedMultiplier', 'value':2}]
        """;

    private static bool IsOn => BriskoModeUtils.IsFrenzyEnabled;

    /// <summary>
    /// 4 + 6 + 5 passes the threshold of 10, and 9.9995 is near enough to count as reaching it, but
    /// 4 + 5.9 = 9.9 is not.
    /// </summary>
    [Theory]
    [InlineData(new[] { 4f, 6, 5 }, true)]
    [InlineData(new[] { 9.9995f }, true)]
    [InlineData(new[] { 4f, 5.9f }, false)]
    public void Enough_points_let_everything_run_faster_until_the_time_is_up(float[] points, bool isEnough)
    {
        var guest = Place("Guest");
        guest.AddCustomerState(CustomerState.Consuming);
        guest.AddCountdown(10);
        Begin();

        Earn(points);
        Step(2);
        Assert.Equal((isEnough, isEnough), (IsOn, m_Meter.isVignetteEnabled));
        // Timers run twice as fast, so a total of 10 becomes 5.
        Assert.Equal(isEnough ? 5 : 10, guest.countdown.totalTime);
        // An avatar without the multiplier component walks at normal speed, hence the 1.
        Assert.Equal(isEnough ? 1.5f : 1, m_Avatar.hasPathSpeedMultiplier ? m_Avatar.pathSpeedMultiplier.mult : 1);
        if (!isEnough)
            return;

        // Earnings during brisko mode do not count.
        Earn(9);
        Wait(2);
        Step();
        Assert.False(IsOn || m_Meter.isVignetteEnabled || m_Avatar.hasFlameTrail);
        // The count starts again from zero. Had the surplus or the 9 earned during the mode been
        // kept, these 9 points would switch it on; it takes one more to reach 10.
        Earn(9);
        Step();
        Assert.False(IsOn);
        Earn(1);
        Step();
        Assert.True(IsOn);
    }

    /// <summary>
    /// The mode begins in both rows; only the banner is left out when 4 seconds remain.
    /// </summary>
    [Theory]
    [InlineData(60, true)]
    [InlineData(4, false)]
    public void No_banner_promises_speed_just_before_closing_time(float secondsLeft, bool hasBanner)
    {
        var clock = Game.CreateEntity();
        clock.AddCountdown(secondsLeft);
        // Marks this countdown as the clock of the level, as opposed to the timers of guests.
        clock.isLevelTimerStarted = true;
        Begin();

        Earn(10);
        Step(2);

        Assert.Equal((true, hasBanner), (IsOn, InGameNotificationUtils.GetCurrentNotifications().Length > 0));
    }

    [Fact]
    public void Closing_time_ends_it()
    {
        Begin();
        Earn(10);
        Step(2);

        // The end of the level stops the mode within two frames, without waiting for its 2
        // seconds, and takes boost and countdown with it.
        Game.CreateEntity().AddLevelEndDelay(false);
        Step(2);

        Assert.False(IsOn || m_Avatar.hasActiveBoosts || m_Meter.hasCountdown);
    }

    [Fact]
    public void A_level_that_goes_on_after_its_end_still_has_the_points()
    {
        Begin();
        Earn(6);
        Step(2);
        var end = Game.CreateEntity();
        end.AddLevelEndDelay(false);
        // Points earned while the level is ending are lost. If these 3 counted, the next 3 would
        // make 12 and switch the mode on; so there are 6 + 3 = 9, and one more is needed.
        Earn(3);
        Step(2);

        end.Destroy();
        Earn(3);
        Step(2);
        Assert.False(IsOn);
        Earn(1);
        Step(2);
        Assert.True(IsOn);
    }

    [Fact]
    public void Without_the_meter_nobody_earns_anything()
    {
        // Plays again without the unlock that the constructor gave.
        Town.Play("1.1.1:0");
        Begin();

        Earn(99);
        Step(2);

        Assert.False(IsOn);
    }

    /// <summary>
    /// At a quarter red is still full; at three quarters it has fallen to half while green has more
    /// than doubled.
    /// </summary>
    [Theory]
    [InlineData(0.25f, 1, 0.4608f, 0.0078f)]
    [InlineData(0.75f, 0.5f, 0.9608f, 0.0078f)]
    public void The_dial_turns_from_red_to_green(float share, float red, float green, float blue)
    {
        var colour = BriskoMeterView.GetColour(share);
        // The differences of the three colour channels are added up before they are compared with
        // the tolerance; alpha is not compared.
        Assert.Equal(new Colour(red, green, blue, 1), colour, (a, b) =>
            Math.Abs(a.R - b.R) + Math.Abs(a.G - b.G) + Math.Abs(a.B - b.B) < 0.001f);
    }

    /// <summary>
    /// Creates one entity per amount, all before the next frame, so several amounts arrive
    /// together.
    /// </summary>
    private static void Earn(params float[] points)
    {
        foreach (var amount in points)
            Game.CreateEntity().AddBriskoPointsIncreased(amount);
    }

    /// <summary>
    /// DeltaTimeSystem comes first because the timers after it depend on the time of the frame.
    /// </summary>
    private void Begin() => Run(
        new DeltaTimeSystem(Contexts), new CountdownSystem(Contexts), new BriskoBoostSystem(Contexts),
        new PathSpeedBoostSystem(Contexts));
}
