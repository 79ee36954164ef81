using System.Text.Json.Nodes;

namespace Marrowick.Content;

/// <summary>
/// Generates guests and their arrival times for levels whose rows do not set them. Goals alternate in runs of five.
/// Missing targets are estimated: "bench/measure goals" finds the right ones.
/// </summary>
internal sealed class LevelPlans(Configuration tables, JsonObject venue)
{
    private const int Run = 5;

    private const string Patient = "P";
    private static readonly string[] s_Regulars = [Patient, "S", "G", "PG", "GP"];
    private const int Specials = 3;

    /// <summary>Gives extra seconds, which only count in timed levels.</summary>
    private const string Mayor = "M";

    /// <summary>Eats for so long that only one kind of goal is possible.</summary>
    private const string Tourist = "J";

    private const int RushParties = 3;
    private const int RushDelay = 1000;

    /// <summary>Average time between parties, including that while all tables are taken.</summary>
    private const double SecondsPerParty = 5;

    /// <summary>Factor on the number of arrivals at the start and at the end of a shift.</summary>
    private static readonly double[] s_Load = [0.75, 1.05], s_FirstLoad = [0.65, 0.9], s_HighLoad = [0.85, 1.15];

    /// <summary>Two places are nearly always taken, which delays parties: nobody would be there when one is free.</summary>
    private static readonly double[] s_LoadOfTwo = [1.4, 1.6];

    /// <summary>Star targets as shares of an average player's result.</summary>
    private static readonly double[] s_Shares = [0.42, 0.7, 0.93], s_SharesOfPar = [0.35, 0.7, 1];

    private readonly JsonObject m_Plan = TakeOut(venue, "plan");

    /// <summary>Guests who have been introduced in this venue, the newest first.</summary>
    private readonly List<string> m_Introduced = [];

    private readonly HashSet<string> m_Draining = [];
    private int m_Tables;
    private int m_Number;

    private int Id => (int)venue["id"]!;

    public void FillIn()
    {
        var chapters = venue["chapters"]!.AsArray().OfType<JsonObject>().ToArray();
        var later = chapters.SelectMany(LevelsOf).Select(level => (string)level["plan"]!["guest"]!).ToHashSet();
        foreach (var chapter in chapters)
        {
            foreach (var level in LevelsOf(chapter))
            {
                m_Number++;
                var plan = TakeOut(level, "plan");
                later.Remove((string)plan["guest"]!);
                if (level["server"]!["parties"]!.AsArray().Count == 0)
                    FillIn(chapter, level, plan, later);
            }
        }
    }

    private static IEnumerable<JsonObject> LevelsOf(JsonObject chapter) =>
        chapter["levels"]!.AsArray().OfType<JsonObject>();

    private static JsonObject TakeOut(JsonObject owner, string name)
    {
        var value = owner[name]!.AsObject();
        owner.Remove(name);
        return value;
    }

    private static JsonArray List(IEnumerable<int> numbers) => new([.. numbers.Select(number => JsonValue.Create(number))]);

    /// <param name="later">Guests who have not been introduced yet.</param>
    private void FillIn(JsonObject chapter, JsonObject level, JsonObject plan, IReadOnlyCollection<string> later)
    {
        var (id, place) = ((int)level["id"]!, ((int)level["id"]! - 1) % Run + 1);
        var goal = place switch { 3 => "Hearts", 4 => "Customers", _ => "Coins" };
        var isTimed = place != 3;
        var target = (int)level["endConditionTarget"]! is > 0 and var end
            ? end
            : (int)m_Plan["ends"]![place switch { 3 => 1, Run => 2, _ => 0 }]!;

        var (guest, drain) = ((string)plan["guest"]!, (string)plan["drain"]!);
        if (guest != "")
            m_Introduced.Insert(0, guest);
        if (drain != "")
            m_Draining.Add(drain);
        var known = m_Tables;
        m_Tables = CountTables(level);
        var isNew = guest != "" || drain != "" || m_Tables > known || Opens(chapter, id).Any();
        var load = m_Tables <= 2 ? s_LoadOfTwo : isNew ? s_FirstLoad : id % (2 * Run) == 0 ? s_HighLoad : s_Load;
        // A slow player has to lose hearts, so guests wait in line there.
        var pause = (int)m_Plan["pause"]! * (goal == "Hearts" ? 400 : 1000);
        var delays = load.Select(part => Round(pause / (m_Tables * part), 50)).ToArray();

        var cards = DrawCards(FindSpecials(chapter, later), guest, goal, isTimed, id);
        if (HasActivity(chapter, id))
            cards = [.. cards.Select(card => card is Patient or "S" or "PG" ? $"{card}+" : card)];
        cards = [.. cards.Select(card => m_Draining.Contains(card) ? $"{card}!" : card)];

        (level["endConditionTarget"], level["endConditionType"]) = (target, isTimed ? "seconds" : "customers");
        level["minQueueDelayInMilliseconds"] = RushDelay;
        (level["forceMinQueueDelayForNumberOfParties"], level["maxQueueDelayInMilliseconds"]) = (RushParties, delays[0]);
        level["server"]!["delays"] = List(delays);
        level["server"]!["parties"] = new JsonArray([.. cards.Select(card => JsonValue.Create(card))]);

        var parties = isTimed ? target / SecondsPerParty : target;
        var best = goal switch
        {
            "Coins" => Wages.Of(Id, m_Number),
            "Hearts" => 4.3 * parties,
            _ => 0.75 * parties * cards.Average(card => card.Count(char.IsLetter)),
        };
        var shares = s_Shares;
        if ((int)level["server"]!["par"]! is > 0 and var par)
            (goal, best, shares) = ("ProjectPoints", par, s_SharesOfPar);
        foreach (var (condition, share) in level["winConditions"]!.AsArray().Zip(shares))
        {
            condition!["type"] = goal;
            if ((int)condition["target"]! == 0)
                condition["target"] = Round(best * share, goal is "Hearts" or "Customers" ? 1 : 10);
        }
    }

    private static int Round(double number, int step) => (int)Math.Round(number / step) * step;

    private int CountTables(JsonObject level) => tables.RowsOf("layouts")
        .First(layout => (int)layout!["id"]! == (int)level["venueLayoutId"]!)!["layoutElements"]!.AsArray()
        .Count(table => (bool)table!["enabled"]!);

    private IEnumerable<JsonNode> Opens(JsonObject chapter, int levelId) => StationsOf(chapter)
        .Where(station => OpeningOf(station) == ((int)chapter["id"]!, levelId));

    private IEnumerable<JsonNode> StationsOf(JsonObject chapter) => tables.RowsOf("stations")
        .OfType<JsonNode>()
        .Where(station => chapter["stationIds"]!.AsArray().Any(id => JsonNode.DeepEquals(id, station["id"])));

    private static (int Chapter, int Level) OpeningOf(JsonNode station)
    {
        var first = station["levels"]![0]!;
        return ((int)first["unlockChapterId"]!, (int)first["unlockLevelId"]!);
    }

    private bool HasActivity(JsonObject chapter, int levelId)
    {
        var activities = tables.RowsOf("supplies")
            .Where(supply => (string)supply!["server"]!["order"]! == "activity")
            .Select(supply => (int)supply!["id"]!)
            .ToArray();
        return StationsOf(chapter)
            .Where(station => OpeningOf(station).CompareTo(((int)chapter["id"]!, levelId)) <= 0)
            .SelectMany(station => station["recipes"]!.AsArray())
            .Any(recipe => activities.Contains((int)recipe!["supplyId"]!));
    }

    /// <summary>Returns the guests introduced in this venue, newest first, then those known before.</summary>
    private string[] FindSpecials(JsonObject chapter, IReadOnlyCollection<string> later)
    {
        var letters = tables.RowsOf("characters")
            .Where(guest => chapter["characterIds"]!.AsArray().Any(id => JsonNode.DeepEquals(id, guest!["id"])))
            .Select(guest => (string)guest!["server"]!["letter"]!)
            .Except(s_Regulars)
            .Except(later)
            .ToArray();
        return [.. m_Introduced.Intersect(letters), .. letters.Except(m_Introduced)];
    }

    /// <summary>
    /// Draws the special guests of a level. The newest one comes to every level, and twice to the first. Older ones
    /// alternate.
    /// </summary>
    private string[] DrawCards(string[] specials, string guest, string goal, bool isTimed, int levelId)
    {
        var fitting = specials
            .Where(letter => letter != Mayor || isTimed)
            .Where(letter => letter != Tourist || goal == "Coins")
            .ToArray();
        var older = fitting.Skip(1).ToArray();
        var turns = older.Select((_, i) => older[(levelId + i) % older.Length]);
        var newest = fitting.Take(1).ToArray();
        var others = m_Plan["cards"]!.AsArray().Select(card => (string)card!);
        string[] drawn = [.. newest, .. newest.Where(letter => letter == guest), .. turns];
        string[] cards = [.. s_Regulars, .. drawn.Concat(others).Take(Specials)];
        // Levels that count hearts need a guest who stays longer.
        if (goal == "Hearts" && !cards.Contains("P2"))
            cards[0] = "P2";
        return cards;
    }
}
