/*
 * Checks the averages taken over simulated levels, the table row made from them, and the curves by
 * which test objects turn, move and grow. Start builds a level's answer from short descriptions of
 * parties, Roll counts what these ask for, and GetAverageRoll averages several rolls. Read turns a
 * result into sum, count and average, so that one line can compare all three.
 */
using System.Text;

namespace Marrowick.Game.Tests;

/// <summary>Tests the statistics of simulated levels.</summary>
public sealed class LevelRollTests : GuestTest
{
    [Fact]
    public void Guests_and_what_they_ask_for_are_averaged()
    {
        RorodedivUtils.SupplyToStation[Bun] = Oven;
        RorodedivUtils.SupplyToStation[Patty] = Griddle;
        // The same two guests come twice, with three orders and with two; then one whose order is not on the menu.
        var pair = RorodedivDiceRoll.Roll(Start((7, "1,2", [[Burger], [Coffee], [Bun]]), (7, "1,2", [[Burger], [Patty]])));
        var both = RorodedivDiceRoll.GetAverageRoll([pair, RorodedivDiceRoll.Roll(Start((9, "3", [])))]);

        // A burger counts as its parts. The first party needs two buns, one in the burger and one
        // alone, and the second needs one: 3 / 2 = 1.5.
        Assert.Equal((3, 2, 1.5f), Read(pair.requestedSupplyForEachPartyAverages[Bun]));
        // The same three buns are spread over two parties of two characters, so 3 / 4.
        Assert.Equal((3, 4, 0.75f), Read(pair.requestedSupplyForEachCharacterAverages[Bun]));
        Assert.Equal((3, 2, 1.5f), Read(pair.requestedStationAverages[Oven]));
        Assert.DoesNotContain(Burger, pair.requestedSupplyForEachPartyAverages);
        // Five orders in two parties are given as 2, a whole number.
        Assert.Equal((5, 2, 2f), Read(pair.orderChainAverages[7]));
        // This averages the averages: (1.5 + 0) / 2. A roll without the supply counts as zero, and
        // the sum is left at 0.
        Assert.Equal((0, 2, 0.75f), Read(both.requestedSupplyForEachPartyAverages[Bun]));
        Assert.Equal((0, 2, 0.5f), Read(both.partyAppearanceAverages[9]));

        var row = new StringBuilder();
        RorodedivCSVGenerator.AddCSVRow(
            row, 6, 1, 2, 3, both, new() { [1] = Oven, [2] = Machine }, new() { [3] = Bun }, [], new() { [4] = 7, [5] = 8 },
            []);
        // The dictionaries map column numbers to what is shown there. Column 1 has the oven's
        // 0.75, column 3 the buns per character, 0.75 / 2 = 0.375, and column 4 the party that
        // came in one roll of two. Columns without a value stay blank, up to the sixth.
        Assert.Equal("\nV1-C2-L3,0.75,,0.375,0.5,,", row.ToString());
    }

    /// <summary>
    /// One phase from 0 to 1 is a full round. The partial turn swings to 20, back through 0 and to
    /// −20, the full turn is 360 × phase, the square is walked corner by corner, and the scale goes
    /// from 0.75 to 1.25 and back.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, -0.5, 0.5, 0.75)]
    [InlineData(0.25, 20, 90, 0.5, 0.5, 1)]
    [InlineData(0.5, 0, 180, 0.5, -0.5, 1.25)]
    [InlineData(0.75, -20, 270, -0.5, -0.5, 1)]
    public void Things_turn_move_and_grow_by_their_phase(
        float phase, float partial, float full, float x, float y, float scale)
    {
        Assert.Equal(partial, TestAssetResolutions.GetRotationForRotateMode(TestAssetResolutions.RotateMode.Partial, phase, 20), 4);
        Assert.Equal(full, TestAssetResolutions.GetRotationForRotateMode(TestAssetResolutions.RotateMode.Full, phase, 20), 4);
        Assert.Equal(new(x, y), TestAssetResolutions.GetPositionForMoveMode(TestAssetResolutions.MoveMode.Square, 1, phase));
        Assert.Equal(
            scale, TestAssetResolutions.GetScaleForScaleMode(TestAssetResolutions.ScaleMode.Scale, phase, 0.75f, 1.25f), 4);
    }

    private static (int, int, float) Read(AverageResult result) => (result.sum, result.count, result.average);

    private static LevelStartResponse Start(params (int Id, string Characters, int[][] Orders)[] parties)
    {
        var start = new LevelStartResponse();
        start.SetParties(CustomerPartyUtils.CreatePartyInstances([.. parties.Select(static party =>
        {
            var orders = party.Orders.Select(static supplies =>
                $"{{'supplies':[{string.Join(',', supplies)}], 'orderDelayInMilliseconds':0}}");
            // The commas are taken out of the character ids, so ids must have one digit to be told
            // apart. The type's name is written in full because Party alone is the inherited
            // helper.
            var made = Rows.Read(Marrowick.Game.Party.Parse, $"{{'id':{party.Id}, {Party(party.Characters.Replace(",", ""))}}}");
            made.orders = [.. orders.Select(static order => Rows.Read(PartyOrder.Parse, order))];
            return made;
        })]));
        return start;
    }
}
