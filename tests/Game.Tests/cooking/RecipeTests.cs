/*
 * Covers the recipe lookup alone and then the board that builds on it. The first test asks for the
 * dish made of two supplies; the second sets up a board, lays something on it if wanted, and
 * compares the reason given for accepting or refusing an offer.
 */
using static Marrowick.Game.InputStationUtils;
using static Marrowick.Game.SupplyInputStationComponent;

namespace Marrowick.Game.Tests;

/// <summary>Tests combining two things, and what a board accepts.</summary>
public sealed class RecipeTests : KitchenTest
{
    /// <summary>
    /// A result of 0 stands for no dish. Bun and cheese share no recipe of just these two, and a
    /// burger already contains its bun.
    /// </summary>
    [Theory]
    [InlineData(Bun, Patty, Burger)]
    [InlineData(Burger, Cheese, Cheeseburger)]
    [InlineData(Bun, Cheese, 0)]
    [InlineData(Burger, Bun, 0)]
    [InlineData(Bun, Bun, 0)]
    public void Two_things_become_the_dish_that_has_the_parts_of_both(int first, int second, int expected) => Assert.Equal(
        expected, SupplyModUtils.Mod(first, second, SupplyModUtils.ModOperationType.Composite)?.id ?? 0);

    [Theory]
    [InlineData(0, Bun, "Empty")]
    [InlineData(0, Cheese, "Empty")]
    [InlineData(0, Patty, "InvalidSupplyRequirement")]
    [InlineData(0, Toast, "BadSupplyInputData")]
    [InlineData(Bun, Patty, "ValidComposition")]
    [InlineData(Burger, Cheese, "ValidComposition")]
    [InlineData(Bun, Cheese, "InvalidComposition")]
    [InlineData(Bun, Bun, "SameSupplyExists")]
    [InlineData(Burger, Patty, "SameSupplyExists")]
    [InlineData(Cheeseburger, Cheese, "SameSupplyExists")]
    [InlineData(Burger, Bun, "SameSupplyExists")]
    public void A_board_takes_what_fits_on_what_lies_there(int lies, int offered, string expected)
    {
        var board = Place("Board");
        // An empty board takes bun and cheese, but refuses the patty, whose entry requires a bun.
        // Toast has no entry at all, which gives a different refusal.
        SupplyInput[] inputs =
        [
            new() { requiredId = -1, supplyId = Bun }, new() { requiredId = Bun, supplyId = Patty },
            new() { requiredId = 0, supplyId = Cheese },
        ];
        board.AddSupplyInputStation(inputs, false, -1);
        if (lies != 0)
            SpawnSupply(Game, board, lies);

        var answer = GetCanAcceptSupply(Game, board, offered);

        // A part that is already there is reported as such: a bun offered to a burger gives
        // SameSupplyExists, not InvalidComposition.
        Assert.Equal(expected, answer.Succeeded ? $"{answer.m_SuccessType}" : $"{answer.m_FailType}");
    }
}
