/*
 * Checks which effect of a boost counts in a venue, how several boosts combine, and how effect
 * names are read. Boosts are written as short text such as "10:0 20:3", which the helper at the
 * end turns into rows for the real parser, so each lookup also covers parsing.
 */
namespace Marrowick.Game.Tests;

public sealed class BoostTests : GameTest
{
    private const BoostEffect.Type Speed = BoostEffect.Type.PimsyPathSpeedPercentModifier;

    /// <param name="effects">Value and venue of each effect.</param>
    [Theory]
    [InlineData("10:0 20:3", 3, "20", 20)]
    [InlineData("20:3 10:0", 3, "20", 20)]
    [InlineData("10:0 20:3", 4, "10", 10)]
    [InlineData("10:0 30:0", 5, "30", 30)]
    [InlineData("10:0 30:0", 0, "10", 10)]
    [InlineData("20:3", 4, "", null)]
    public void A_venue_has_one_effect_of_each_type(string effects, int venueId, string expected, int? single)
    {
        // An effect for the venue itself beats one for venue 0 in either order: "10:0 20:3" gives
        // 20 in venue 3 and falls back to 10 in venue 4. Of two effects for venue 0 the later one
        // wins in venue 5, yet asking for venue 0 itself gives the first.
        var boost = Boost(effects);
        Assert.Equal(expected, string.Join(' ', boost.GetEffects(venueId).Select(effect => effect.GetValue(venueId))));
        Assert.Equal(single, boost.GetEffect(Speed, venueId)?.GetValue(venueId));
        Assert.Equal(single != null, boost.ConsumableInLevelIntro(venueId));
    }

    /// <summary>
    /// Values are not added up: 80 and 90 give 80, the one farther from 100. In the last row both
    /// effects belong to venue 2, so venue 1 gets back the 100 passed in.
    /// </summary>
    [Theory]
    [InlineData("80:0", "90:0", 80)]
    [InlineData("80:0", "120:0", 120)]
    [InlineData("80:2", "120:2", 100)]
    public void The_strongest_boost_counts(string first, string second, int expected) =>
        Assert.Equal(expected, Marrowick.Game.Boost.GetExtremeValue([Boost(first), Boost(second)], Speed, 1, 100));

    [Fact]
    public void What_no_row_can_name_is_an_unknown_effect()
    {
        Assert.Equal(BoostEffect.Type.AutoMod, BoostEffect.ParseTypeFromString("autoMod"));
        ExpectError("Unsupported type setCustomerSpeedPercent.");
        Assert.Equal(BoostEffect.Type.Unknown, BoostEffect.ParseTypeFromString("setCustomerSpeedPercent"));
    }

    private static Boost Boost(string effects)
    {
        var rows = effects.Split(' ').Select(effect => effect.Split(':')).Select(effect =>
            $"{{'type':'pimsyPathSpeedPercentModifier', 'value':{effect[0]}, 'venue':{effect[1]}}}");
        return Rows.Read(
            Marrowick.Game.Boost.Parse,
            "{'id':1, 'name':'', 'locIdName':'', 'locIdDescription':'', 'venueId':0, 'isMicro':false, "
            + $"'effects':[{string.Join(',', rows)}]}}");
    }
}
