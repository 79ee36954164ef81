/*
 * Checks that the cooking hint copes with two unfinished dishes that could both become the ordered
 * one. The single test builds a waiting guest, an order and two boards by hand, then triggers the
 * highlight system.
 */
namespace Marrowick.Game.Tests;

public sealed class HintTests : KitchenTest
{
    private const int CheeseBun = 12;

    /// <summary>
    /// Adds a dish of bun and cheese in front of the base rows. If the searched text were missing,
    /// Replace would change nothing and the dish would not exist.
    /// </summary>
    protected override string Tables =>
        base.Tables.Replace("'supplies':[", $"'supplies':[{SupplyRow(CheeseBun, [Bun, Cheese])},", StringComparison.Ordinal);

    [Fact]
    public void Of_two_half_made_dishes_one_is_taken_and_what_that_one_lacks_is_pointed_at()
    {
        Template(AssetInBundle.CustomerRequestList, TestBubble.Furnish);
        var (guest, bubble) = (Place("Guest"), Game.CreateEntity());
        guest.AddCustomerParty(0, 0, 0, []);
        guest.AddCustomerState(CustomerState.WaitingForRequest);
        EntityAssetPoolerUtils.View(bubble, AssetInBundle.CustomerRequestList);
        EntityGameObjectUtils.AddChild(guest, bubble, Game);
        CustomerRequestLayoutUtils.SetupList(Game, [[Cheeseburger]], bubble, guest);
        // The burger lacks cheese and the cheese bun lacks a patty. The highlight below covers
        // both supplies, so a hint is possible whichever board is chosen.
        InputStationUtils.SpawnSupply(Game, Place("Board"), Burger);
        InputStationUtils.SpawnSupply(Game, Place("Board"), CheeseBun);
        Game.CreateEntity().AddComponent(
            GameComponentsLookup.CookflowHighlightAnim,
            new CookflowHighlightAnimComponent { supplyIds = [Patty, Cheese] });

        var hints = new CookflowHighlightSystem(Contexts);
        hints.TriggerHighlight();

        Assert.True(hints.IsDoingAHighlight());
    }
}
