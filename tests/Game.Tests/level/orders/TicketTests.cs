/*
 * Checks when a ticket that jumps the queue makes somebody remark on it. The constructor sets a
 * requesting party, a rail for tickets and a speech bubble. Order opens a request list at the
 * table and steps the TicketQueueSystem, and Remarks counts the reactions that result.
 */
namespace Marrowick.Game.Tests;

/// <summary>Tests the orders of the cook.</summary>
public sealed class TicketTests : KitchenTest
{
    private readonly GameEntity m_Table;

    public TicketTests()
    {
        Template(AssetInBundle.CustomerRequestList, TestBubble.Furnish);
        Template(AssetInBundle.kTicketRequest);
        Template("OrderCombineAnim", effect => effect.AddComponent<FlashAnimController>());
        // A probability of 100 percent and no cooldown make the remark certain, so that the counts
        // do not depend on chance.
        SpeechBubbleConfigManager.Instance.ReadConfigsFromJSONString(
            """
            {"SpeechBubbles": {"CustomerOrderComesFirst":
                {"StringKey": "First", "Priority": 0, "ProbabilityPercent": 100, "CooldownMilliseconds": 0}}}
            """);
        m_Table = Place("Table");
        m_Table.AddCustomerStation("Table", newAlwaysInLayout: true);
        Place("Bubble", m_Table, GameEntityTag.CustomerRequestLocation);
        Place("Party", m_Table).AddCustomerState(CustomerState.Requesting);
        Place("Rail").isTicketQueueSpawnStation = true;
        Run(new TicketQueueSystem(Contexts));
    }

    /// <summary>
    /// A remark needs both a list that cuts in line and a dish for the kitchen. Coffee makes no
    /// ticket, so nothing is explained.
    /// </summary>
    [Theory]
    [InlineData(true, Soup, true)]
    [InlineData(true, Coffee, false)]
    [InlineData(false, Soup, false)]
    public void Who_cuts_in_line_explains_why_earlier_orders_wait(bool cutsInLine, int dish, bool explains)
    {
        Order(Soup, cutsInLine: false);
        Assert.Equal(0, Remarks);

        Order(dish, cutsInLine);

        Assert.Equal(explains ? 1 : 0, Remarks);
    }

    private static int Remarks => Game.GetGroup(GameMatcher.SpeechBubbleReaction).Count;

    private void Order(int dish, bool cutsInLine)
    {
        CustomerStationUtils.CreateRequestList(m_Table, Game, [dish]);
        var list = CustomerRequestLayoutUtils.FindList(m_Table, Game)!;
        list.isCutsInLine = cutsInLine;
        // Replacing the list with tickets enabled comes after the flag, so that the system finds
        // isCutsInLine already set.
        list.ReplaceRequestList(newTicketsEnabled: true);
        Step();
    }
}
