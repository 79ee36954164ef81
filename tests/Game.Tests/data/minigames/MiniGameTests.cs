/*
 * Checks the price of a mini game after a number of wins and the translation of the server's
 * parameter names. Read fills in the members that each row needs and adds those of the test.
 * Parsing leaves two things open that the tests then supply: the Cost objects behind the cost ids,
 * and the lookup from names to ParameterName.
 */
namespace Marrowick.Game.Tests;

public sealed class MiniGameTests : GameTest
{
    /// <summary>
    /// The price is that of level wins + 1, so no wins cost level 1 and two wins level 3. Seven
    /// wins go past the list and stay at its last price. Without a list the default cost, 99,
    /// applies.
    /// </summary>
    [Theory]
    [InlineData("1 2 3", 0, 1)]
    [InlineData("1 2 3", 2, 3)]
    [InlineData("1 2 3", 7, 3)]
    [InlineData("", 7, 99)]
    public void The_price_rises_with_the_wins_until_the_list_ends(string levels, int wins, int expected)
    {
        var costs = levels.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(level => $"{{'level':{level}, 'costId':{level}}}");
        var game = Read($"'dynamicCosts':[{string.Join(',', costs)}], 'parameters':{{}}");
        game.DefaultCost = Cost(99);
        foreach (var cost in game.dynamicCostsArray)
            cost.cost = Cost(cost.costId);
        Assert.Equal(expected, game.GetCostForLevel(wins)!.id);
    }

    [Fact]
    public void Names_of_the_server_are_found_once_they_can_be()
    {
        var game = Read("'parameters':{'speed':3, 'odd':1}, "
            + "'winCondition':[{'type':'target', 'rule':'>=', 'value':5}]");
        // A name that the lookup answers with None is dropped, so "odd" leaves no key behind. The
        // value 3 is a number in the row but is returned as the string "3".
        game.DoPostProcessing(name => name switch
        {
            "speed" => ParameterName.Speed,
            "target" => ParameterName.Target,
            ">=" => ParameterName.GreaterOrEqual,
            _ => ParameterName.None,
        });
        Assert.Equal([ParameterName.Speed], game.parameters.Keys);
        Assert.Equal("3", game.GetStringParameter(ParameterName.Speed));
        Assert.Equal((ParameterName.Target, ParameterName.GreaterOrEqual),
            (game.winConditions[0].key, game.winConditions[0].condition.rule));
    }

    /// <summary>
    /// Inside this class the plain name Cost means this method in an expression, so the type has to
    /// be written as Game.Cost to reach its Parse.
    /// </summary>
    private static Cost Cost(int id) => Rows.Read(Game.Cost.Parse, $"{{'id':{id}, 'name':''}}");

    private static MiniGame Read(string members) => Rows.Read(MiniGame.Parse, $$"""
        {'miniGameid':1, 'instanceId':2, 'miniGameNameLoc':'', 'miniGameDescLoc':'', 'startDate':0, 'endDate':9,
         'unlockLevel':{'venueId':1}, 'costToPlayId':1, {{members}}}
        """);
}
