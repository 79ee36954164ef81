/*
 * Checks how a supply is parsed and which level it starts from in a given chapter. Read joins the
 * plain members with those of a test and parses the result; the base level then depends on the
 * supply's own levels and on the unlocks configured for a cooking chapter.
 */
namespace Marrowick.Game.Tests;

public sealed class SupplyTests : GameTest
{
    private const string Plain = """
        "id":7,"cooldownWithoutOrderInSeconds":0,"isAvailableWithoutOrder":false,"isHelperOrder":false,
        "locIdName":"Soup","maxServings":1,"orderDelayInMilliseconds":0,"processingTimeInMilliseconds":0,"type":"Food"
        """;

    [Fact]
    public void A_supply_owns_its_levels()
    {
        // Level 2 occurs twice and the later row wins, hence a payout of 8. The rows do not name
        // their supply; they get its id, 7, during parsing.
        var supply = Read("""
            "levels":[{"level":2,"payout":5},{"level":1,"payout":3},{"level":2,"payout":8,"cost":[]}]
            """);

        Assert.Equal(8, supply.GetMaxLevel()!.payout);
        Assert.Equal(7, supply.GetFirstLevel()!.supplyId);
        Assert.Equal(1, supply.GetBaseLevel(default));
        // The JSON names no venue, and the supply then belongs to venue 1.
        Assert.Equal(1, supply.venueId);
        Assert.Equal(0, Read("\"levels\":[]").GetBaseLevel(default));
    }

    /// <summary>
    /// An empty name means None without an error, unlike a misspelled one.
    /// </summary>
    [Theory]
    [InlineData("Cheering", CustomerState.Cheering)]
    [InlineData("", CustomerState.None)]
    public void A_supply_says_what_a_guest_does_with_it(string name, CustomerState expected) =>
        Assert.Equal(expected, Read($"\"characterState\":\"{name}\"").characterState);

    [Fact]
    public void Names_are_spelled_exactly()
    {
        ExpectError("ParseCustomerState: No CustomerState is spelled 'cheering'.");
        Assert.Equal(CustomerState.None, Read("\"characterState\":\"cheering\"").characterState);
        // An unknown type makes parsing throw, whereas an unknown state is only logged and read as
        // None.
        Assert.ThrowsAny<Exception>(() => Read("\"type\":\"drink\""));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(5, 0)]
    public void A_cooking_chapter_may_sell_a_supply_anew(int costId, int expected)
    {
        ExpectErrors("MISSING CONFIG");
        Town.Build("9.1.1", $$"""
            'cookingSupplyUnlocks':[{'venueId':9, 'chapterId':1, 'supplyId':7, 'costId':{{costId}}, 'order':1}]
            """);
        // The supply has no levels of its own, so a base level of 1 can only come from the unlock
        // row, and only with a costId of 0. Chapter 2 has no such row.
        Assert.Equal(expected, Read("\"levels\":[]").GetBaseLevel(new ChapterPath(9, 1)));
        Assert.Equal(0, Read("\"levels\":[]").GetBaseLevel(new ChapterPath(9, 2)));
    }

    /// <summary>Later members override earlier ones.</summary>
    private static Supply Read(string members) =>
        Supply.Parse(new DictParser(Json.ParseObject($"{{{Plain},{members}}}"), typeof(Supply)));
}
