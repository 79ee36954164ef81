/*
 * Sells energy and holds the fixed answers that the class shares. RefillEnergy checks which energy
 * is meant, lets Refill.Buy work out the new player and the costs, and saves the player before it
 * answers.
 */
namespace Marrowick.Server;

internal sealed partial class Calls
{
    private const int StandardEnergy = 0;

    /// <summary>The same energy by another name.</summary>
    private const int VenueEventEnergy = 2;

    /// <summary>
    /// Must stay above the answers below: static fields are initialized in textual order, and they
    /// would otherwise store null.
    /// </summary>
    private static readonly object[] s_Nothing = [];

    /// <summary>
    /// One object serves all calls, so nobody may change it. Answer.Write adds its entries to a
    /// copy.
    /// </summary>
    private static readonly Answer s_Quests = new()
    {
        ["statuses"] = s_Nothing,
        ["completedQuestIds"] = s_Nothing,
        ["chapterQuestProgress"] = new Answer { ["completedQuestsInChapter"] = 0, ["totalQuestsInChapter"] = 0 },
        ["currentQuestChapter"] = new Answer { ["id"] = 0 },
    };

    private static readonly Answer s_Dashboard = new()
    {
        ["totalCurrencyCollected"] = 0,
        ["paidUnlocked"] = false,
        ["smpUnlocked"] = false,
        ["showModal"] = false,
    };

    private static readonly Answer s_MiniGames = new() { ["instances"] = s_Nothing, ["playerData"] = new Answer() };

    private Answer RefillEnergy(ApiCall call, PlayerRecord player)
    {
        // 0 and 2 lead to the same purchase; any other number, such as 1, is refused.
        if (call.Read<RefillParameters>().RefId is not (StandardEnergy or VenueEventEnergy))
            throw new RefusedException("there is no such energy");
        (player, var costs) = Refill.Buy(m_Rules, player, m_Clock.Now);
        m_Records.Save(player);
        return new Answer { ["costs"] = costs, ["energyBalance"] = player.Energy };
    }

    private sealed record RefillParameters(int RefId);
}
