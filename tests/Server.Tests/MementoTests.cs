/*
 * Feeds finished shifts and granted items into a turn and checks how achievement progress rises,
 * when it is reported and what an earned memento unlocks. Serve tells the turn of a LevelFinished
 * event; Mementos.Describe then gives the list, and DescribeNews only what changed since it was
 * last asked. Find and Read pick one entry by id from either answer. A turn must be saved before a
 * later Begin can see its changes.
 */
using System.Text.Json.Nodes;

namespace Marrowick.Server.Tests;

/// <summary>Tests long-term achievements.</summary>
public sealed class MementoTests : IDisposable
{
    private const int ServeOdette = 3001, QuickServices = 3005, StarsOfDiner = 3003;

    private readonly TestTurns m_Turns = new();

    public void Dispose() => m_Turns.Dispose();

    [Fact]
    public void Deeds_add_up_until_a_memento_is_earned_and_each_change_is_told_once()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        Assert.Equal(0, (int)Find(Mementos.Describe(turn), ServeOdette)!["progress"]!);

        Serve(turn, guests: 20, quickly: 7);
        var news = Mementos.DescribeNews(turn);
        Assert.Equal((20, 50), Read(news, ServeOdette));
        Assert.Equal((7, 50), Read(news, QuickServices));
        Assert.Null(Find(news, StarsOfDiner));
        // The call above has already reported both changes, so nothing is left and the answer is
        // null, not an empty list.
        Assert.Null(Mementos.DescribeNews(turn));

        Serve(turn, guests: 40, quickly: 0);
        // 20 + 40 = 60 guests were served, but progress stops at the target of 50.
        Assert.Equal((50, 50), Read(Mementos.DescribeNews(turn), ServeOdette));
        var earned = turn.Now;
        m_Turns.Save(turn);
        m_Turns.Clock.Advance(60);
        var later = m_Turns.Begin();
        // With the counters emptied, an earned memento must still show full progress and its date,
        // so neither may be worked out from the counters again.
        later.State<TallyState>().Counts.Clear();
        var odette = Find(Mementos.Describe(later), ServeOdette)!;
        Assert.Equal((50, 50), Read(Mementos.Describe(later), ServeOdette));
        Assert.Equal(earned, (long)odette["earned"]!);
        Assert.Null(Find(Mementos.Describe(later), QuickServices)!["earned"]);
    }

    [Fact]
    public void A_look_of_the_hall_can_be_had_with_its_memento()
    {
        const int ground = 1, sweet = 102, stars = 7;
        var turn = m_Turns.BeginAsNewPlayer();
        PreparedPlayers.Advance(turn, new LevelPath(1, 3, 4), 1);
        // Level and stars are provided first, so that the refusal below can only come from the
        // missing memento.
        turn.Grant(new ItemQuantity("currency", stars, 9));
        var owned = Inventory.Count(turn, "currency", stars);
        Assert.Throws<RefusedException>(() => MapCalls.Change(turn, new(ground, sweet)));

        Serve(turn, guests: 50, quickly: 0);
        MapCalls.Change(turn, new(ground, sweet));

        Assert.Equal(owned - 5, Inventory.Count(turn, "currency", stars));
    }

    [Fact]
    public void A_set_of_clothes_counts_piece_by_piece_and_asks_for_all_of_them()
    {
        const int rainyDay = 3012, oilskin = 3001;
        var turn = m_Turns.BeginAsNewPlayer();
        turn.Grant(new ItemQuantity("avatarItem", oilskin, 1));
        Assert.Equal((1, 2), Read(Mementos.DescribeNews(turn), rainyDay));
        // A target above the number of pieces could never be reached, and one below it would
        // reward an incomplete set.
        Assert.All(
            turn.Rules.Get<MementoTable>().Mementos.Where(memento => memento.Type == "completeAvatarSet"),
            memento => Assert.Equal(turn.Rules.Get<WardrobeTable>().PiecesOf(memento.RefId).Count(), memento.Target));
    }

    /// <summary>Odette comes each time.</summary>
    private static void Serve(Turn turn, int guests, int quickly) => turn.Tell(new LevelFinished(
        new LevelPath(1, 1, 1),
        new LevelResult(0, 0, guests, [], [])
        {
            Deeds = new ShiftDeeds { GuestsServed = new Dictionary<int, int> { [1] = guests }, QuickServices = quickly },
        }));

    /// <summary>
    /// A missing memento reads as (0, 0), which fails the comparison instead of throwing.
    /// </summary>
    private static (int Progress, int Target) Read(object? answer, int id) =>
        Find(answer, id) is { } memento ? ((int)memento["progress"]!, (int)memento["target"]!) : default;

    private static JsonNode? Find(object? answer, int id) =>
        JsonFormat.ToObject(answer)["mementos"]!.AsArray().SingleOrDefault(memento => (int)memento!["id"]! == id);
}
