/*
 * Checks the rules for comparing, taking apart and extending dishes. They are called directly on
 * supplies from the test configuration, so no systems run and no frames pass. Dishes build on one
 * another: Burger is Bun and Patty, and Cheeseburger adds Cheese.
 */
namespace Marrowick.Game.Tests;

public sealed class SupplyUtilsTests : KitchenTest
{
    /// <summary>
    /// Cheeseburger against Bun differs by two ingredients and fails, as do a different order
    /// (Upside) and an unknown id (99).
    /// </summary>
    [Theory]
    [InlineData(Burger, Burger, true, null)]
    [InlineData(Burger, Cheeseburger, false, "No cheese")]
    [InlineData(Burger, Bun, false, "Why patty?")]
    [InlineData(Bun, Burger, false, "No patty")]
    [InlineData(Bun, Cheeseburger, false, null)]
    [InlineData(Upside, Burger, false, null)]
    [InlineData(Bun, Toast, false, null)]
    [InlineData(Bun, 99, false, null)]
    public void One_ingredient_too_many_or_too_few_will_do_but_is_remarked(
        int brought, int asked, bool isExact, string? remark)
    {
        // The name of the ingredient replaces [1], so the text also proves which one was singled
        // out.
        StringManager.Instance.ReadStringsFromKeyValueDoc(
            "LOC_CUSTOMER_MISSING_INGREDIENT=No [1]\nLOC_CUSTOMER_UNWANTED_INGREDIENT=Why [1]?\n"
            + $"supply:{Cheese}=cheese\nsupply:{Patty}=patty\n", false);

        var match = SupplyUtils.CheckSupplyMatchesRequest(brought, asked);

        // The two flags exclude each other: an exact match is not also marked sufficient, and only
        // a remarked match costs a level of happiness.
        Assert.Equal(
            (isExact, remark is not null, remark is null ? 0 : -1, remark),
            (match.isExactMatch, match.isSufficientMatch, match.happinessLevelChange, match.feedbackString));
    }

    /// <summary>
    /// Cheese is part of the dish but not its bottom, so it counts only when order is ignored.
    /// Burger passes both ways because Bun and Patty are the first two layers.
    /// </summary>
    [Theory]
    [InlineData(Burger, true, true)]
    [InlineData(Upside, true, false)]
    [InlineData(Bun, true, true)]
    [InlineData(Cheese, true, false)]
    [InlineData(Coffee, false, false)]
    public void Parts_of_a_dish_count_in_any_order_or_only_from_its_bottom_up(int part, bool inAnyOrder, bool inOrder)
    {
        var (supply, whole) = (Config.GetSupplyById(part)!, Config.GetSupplyById(Cheeseburger)!);

        Assert.Equal(
            (inAnyOrder, inOrder),
            (SupplyUtils.SupplyIsSubsetOfCompositeSupply(supply, whole, false),
                SupplyUtils.SupplyIsSubsetOfCompositeSupply(supply, whole, true)));
    }

    [Fact]
    public void A_dish_of_dishes_is_followed_down_to_its_base_supplies()
    {
        // Menu is listed as an ingredient of itself.
        Assert.Equal([Bun, Patty, Soup, Menu],
            Enumerable.Range(1, 11).Where(id => SupplyUtils.IsIngredientOfComposite(id, Menu)));
        // A dish without a helper's supply gives -1.
        Assert.Equal(
            (Soup, -1), (SupplyUtils.GetBaseHelperOrderSupplyId(Menu), SupplyUtils.GetBaseHelperOrderSupplyId(Burger)));
        Assert.Equal(
            [Coffee, Bun, Patty, Toast, Soup],
            SupplyUtils.GetValidSupplyUpgrades(Config.GetVenueById(1), Config.GetChapterByIds(1, 1))
                .Select(supply => supply.id).Order());
    }

    /// <summary>
    /// Bun cannot lead to Coffee, so it is taken towards Cheeseburger, whose next layer is Patty.
    /// The result is -1 when a ready dish already serves the request or when nothing can be added
    /// to reach it.
    /// </summary>
    [Theory]
    [InlineData(new[] { Burger }, new[] { Cheeseburger }, Cheese)]
    [InlineData(new[] { Bun }, new[] { Coffee, Cheeseburger }, Patty)]
    [InlineData(new[] { Burger }, new[] { Menu }, Soup)]
    [InlineData(new[] { Burger, Cheeseburger }, new[] { Cheeseburger }, -1)]
    [InlineData(new[] { Cheeseburger }, new[] { Burger }, -1)]
    public void The_next_ingredient_is_one_for_a_request_that_nothing_else_serves(int[] ready, int[] asked, int next) =>
        Assert.Equal(next, SupplyUtils.FindMissingIngredientIdFromSelectedDelivery(
            asked.Select(id => Config.GetSupplyById(id)!), [.. ready.Select(id => Config.GetSupplyById(id)!)], 0));

    [Fact]
    public void Adding_to_an_order_prices_the_addition_and_leaves_the_original_alone()
    {
        PartyOrder[] orders = [SupplyUtils.CreateOrderFromSupplyId(Bun), SupplyUtils.CreateOrderFromSupplyId(Patty)];

        var more = SupplyUtils.CloneAndAddSupplyId(orders, 1, Cheese);

        // Only the order at index 1 is copied; the others are shared with the old array. The
        // addition goes into both supplies and values of the copy.
        Assert.Same(orders[0], more[0]);
        Assert.Equal([[Patty], [Patty, Cheese], [Patty, Cheese]],
            new[] { orders[1].supplies, more[1].supplies, more[1].values });
    }
}
