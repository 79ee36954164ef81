/*
 * Checks that a parsed wheel derives its type from its name and the winning place from the id of
 * the winning slot.
 */
namespace Marrowick.Game.Tests;

public sealed class GGWheelTests : GameTest
{
    /// <summary>
    /// Spaces and case in the name are ignored. Winner 12 is the slot with slotNo 2; 99 matches no
    /// slot and gives place 0.
    /// </summary>
    [Theory]
    [InlineData("rare wheel", 12, GGWType.RareWheel, 2)]
    [InlineData("Epic Wheel", 99, GGWType.EpicWheel, 0)]
    [InlineData("Big Wheel", 11, GGWType.Unknown, 1)]
    public void A_wheel_is_told_by_its_name_and_knows_where_it_stops(
        string name, int winner, GGWType type, int winnerPlace)
    {
        if (type == GGWType.Unknown)
            ExpectError("Can't convert string 'BigWheel'");
        const string Tier = "'slotWeight':1, 'rewardPoolRewardId':1, 'rewardTier':{'id':1, 'name':'JACKPOT'}";
        var wheel = Rows.Read(GGWheel.Parse, $$"""
            {'name':'{{name}}', 'winnerSlotId':{{winner}},
             'slots':[{'id':11, 'slotNo':1, {{Tier}}}, {'id':12, 'slotNo':2, {{Tier}}}]}
            """);
        Assert.Equal((type, winnerPlace), (wheel.ggwType, wheel.winnerSlotNum));
        // The tier comes from its name, here in capitals.
        Assert.Equal(GGWRewardTierEnum.Jackpot, wheel.GetSlot(2)?.rewardTier?.tier);
    }
}
