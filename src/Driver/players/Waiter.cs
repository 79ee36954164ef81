using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>
/// Plays restaurant shifts with one finger, by what is visible. It seats guests, clears tables and serves the oldest
/// orders first, two dishes a round. It makes no mistakes, and plans only the next round.
/// </summary>
public sealed class Waiter(GameRun run, Pace pace) : ShiftPlayer(run)
{
    private const int HandCount = 2;
    private const int RackPlaces = 2;

    /// <summary>Seconds before a dish burns in which it is saved at any rate.</summary>
    private const float LastChance = 2.5f;

    /// <summary>Remaining taps of the planned round.</summary>
    private readonly Queue<string> m_Round = [];

    /// <summary>Tables with a bubble, in the order in which they were noticed.</summary>
    private readonly List<string> m_Waiting = [];

    /// <summary>Dishes ordered by a button and not picked up yet.</summary>
    private readonly List<string> m_Ordered = [];

    /// <summary>Last table to which a party was sent.</summary>
    private string m_Offered = "";

    /// <summary>Number of dishes that the planned round fetches.</summary>
    private int m_FetchedCount;

    private VenueMenu? m_Menu;
    private double m_Worked;
    private double m_Idled;

    /// <summary>Share of the shift in which a table was free, nobody stood in line, and no guest wanted anything.</summary>
    public double IdleShare => m_Idled / (m_Worked + m_Idled);

    /// <summary>Makes one tap and pauses, or waits a moment.</summary>
    public override void Act(Scene diner)
    {
        var sight = new DinerSight(diner, m_Menu ??= new VenueMenu(diner));
        var asking = sight.Tables
            .Where(static table => table.Wishes.Length > 0)
            .Select(static table => table.Name)
            .ToArray();
        m_Waiting.RemoveAll(table => !asking.Contains(table));
        m_Waiting.AddRange(asking.Except(m_Waiting).ToArray());

        var start = Runtime.Clock.GameTime;
        var target = Choose(sight);
        if (target is null)
        {
            Run.Step(3);
        }
        else
        {
            Run.Tap(sight.Places[target]);
            Run.Wait(start + (int)pace / 1000.0 - Runtime.Clock.GameTime);
        }
        (target is null && sight.IsQuiet ? ref m_Idled : ref m_Worked) += Runtime.Clock.GameTime - start;
    }

    private string? Choose(DinerSight sight)
    {
        var unmarked = sight.Tables.Where(static table => !table.IsMarked).ToArray();
        if (Array.Find(sight.Ovens, oven => oven is { Label: OvenView.kSmoking, IsMarked: false }
            && IsAlmostBurnt(sight.Places[oven.Place])) is { } fire)
        {
            PlanFetching(fire.Place, sight);
            return fire.Place;
        }
        // Neither needs Nell to walk.
        if (Array.Find(unmarked, static table => table.IsBroken) is { } broken)
            return broken.Name;
        if (Array.Find(unmarked, static table => table.IsUntidy) is { } untidy)
            return untidy.Name;
        if (FindSeat(sight.FirstInLine, unmarked) is { } free)
            return m_Offered = free;
        if (sight.IsKneading)
            return null;
        // Plans ahead while she walks to her last target.
        if (m_Round.Count == 0 && sight.Marks <= 1)
            PlanRound(sight, unmarked);
        return m_Round.TryDequeue(out var place) ? place : null;
    }

    private static bool IsAlmostBurnt(SceneObject oven) =>
        GameEntityLink.GetLinkedEntity(oven) is { hasCountdown: true } station
        && CountdownSystem.GetTimeRemaining(station) < LastChance;

    /// <summary>
    /// The tap that saves a dish also makes Nell fetch it. With a free hand she can serve it too.
    /// </summary>
    private void PlanFetching(string oven, DinerSight sight)
    {
        var round = m_Round.ToList();
        if (round.Remove(oven))
        {
            m_Round.Clear();
            round.ForEach(m_Round.Enqueue);
        }
        else if (m_FetchedCount < HandCount && FindGuestsFor(oven, sight) is { } table)
        {
            m_FetchedCount++;
            m_Round.Enqueue(table);
        }
    }

    /// <summary>Returns a table that waits for what the oven makes, and is not served in this round.</summary>
    private string? FindGuestsFor(string oven, DinerSight sight) => sight.Tables
        .FirstOrDefault(table => !m_Round.Contains(table.Name) && table.Wishes.Any(
            dish => new DishFinder(sight, m_Menu!).FindWay(dish)?.Contains(oven) == true))
        ?.Name;

    /// <summary>Smallest suitable table. Guests who do not fit on one chair need two.</summary>
    private string? FindSeat(int guests, DinerSight.Table[] tables)
    {
        if (guests == 0)
            return null;
        var free = tables.Where(static table => table.IsFree).OrderBy(static table => table.Chairs).ToArray();
        var refused = Array.Find(free, table => table.Name == m_Offered)?.Chairs ?? 0;
        m_Offered = "";
        return Array.Find(free, table => table.Chairs >= guests && table.Chairs > refused)?.Name;
    }

    private void PlanRound(DinerSight sight, DinerSight.Table[] tables)
    {
        foreach (var table in tables.Where(static table => table.HasPile || table.IsCalling))
            m_Round.Enqueue(table.Name);
        foreach (var place in sight.Calls)
            m_Round.Enqueue(place);
        // Fills ovens for later orders. Coal has to be removed first.
        foreach (var oven in sight.Ovens.Where(static oven => !oven.IsMarked))
        {
            if (oven.Label == OvenView.kBurnt || (oven.Label == OvenView.kEmpty && HasRoomFor(oven.Place, sight)))
                m_Round.Enqueue(oven.Place);
        }
        if (FindBench(sight) is { } bench)
        {
            m_Round.Enqueue(bench);
            return;
        }

        var wishes = tables.OrderBy(table => m_Waiting.IndexOf(table.Name))
            .SelectMany(static table => table.Wishes.Select(dish => (Table: table.Name, Dish: dish))).ToList();
        SendAway(sight, wishes);
        PressButtons(sight, wishes);
        var held = sight.Marks == 0 ? sight.Hands : [];
        var visits = new List<string>();
        foreach (var dish in held)
        {
            var wish = wishes.FindIndex(wish => wish.Dish == dish);
            // A pot that nobody needs returns by itself.
            if (wish < 0 && m_Menu!.IsPoured(dish))
                continue;
            visits.Add(wish < 0 ? "bin" : wishes[wish].Table);
            if (wish >= 0)
                wishes.RemoveAt(wish);
        }

        // Leftovers of the last round are served first, without further dishes.
        var finder = new DishFinder(sight, m_Menu!);
        var colours = tables.ToDictionary(static table => table.Name, static table => table.Colour);
        var found = visits.Count > 0 ? [] : wishes
            .Select(wish => (wish.Table, Way: finder.FindWay(wish.Dish, colours[wish.Table])))
            .Where(static wish => wish.Way is not null)
            .ToArray();
        // Sorted by floor, because the lift is slow.
        var fetched = found
            .OrderBy(wish => sight.IsUpstairs(wish.Table) != sight.IsUpstairs(found[0].Table))
            .ThenBy(wish => !Array.Exists(
                sight.Ovens, oven => oven.Label == OvenView.kSmoking && wish.Way!.Contains(oven.Place)))
            .Take(HandCount)
            .ToArray();
        m_FetchedCount = visits.Count + fetched.Length;
        foreach (var place in fetched.SelectMany(static wish => wish.Way!))
            m_Ordered.Remove(Array.Find(sight.Ready, dish => dish.Place == place).Dish ?? "");
        // The griddle uses the bun that she holds, so a plain one must be fetched afterwards.
        var ways = fetched.Select(static wish => wish.Way!).OrderByDescending(static way => way.Length);
        visits.AddRange(fetched.Select(static wish => wish.Table));
        var binLast = visits.Distinct().OrderBy(static place => place == "bin").ThenBy(sight.IsUpstairs);
        foreach (var place in ways.SelectMany(static way => way).Concat(binLast))
            m_Round.Enqueue(place);
    }

    /// <summary>Sends guests to their activity as soon as there is room.</summary>
    private void SendAway(DinerSight sight, List<(string Table, string Dish)> wishes)
    {
        foreach (var wish in wishes.ToArray())
        {
            var places = m_Menu!.SourcesOf(m_Menu.IdOf(wish.Dish)).Select(static source => source.Place);
            if (places.Select(sight.IsFreeForGuests).FirstOrDefault(static isFree => isFree is not null) is not { } isFree)
                continue;
            wishes.Remove(wish);
            if (isFree && m_Round.All(place => place != wish.Table))
                m_Round.Enqueue(wish.Table);
        }
    }

    /// <summary>Orders one thing at a time, for the oldest order without one.</summary>
    private void PressButtons(DinerSight sight, List<(string Table, string Dish)> wishes)
    {
        foreach (var maker in sight.Makers)
        {
            var own = maker.Buttons.Select(static button => button.Name).ToArray();
            var ready = sight.Ready.Where(dish => own.Contains(dish.Dish)).ToArray();
            // Throws away dishes that nobody wants any more.
            foreach (var (place, dish) in ready.Where(dish => wishes.All(wish => wish.Dish != dish.Dish)))
            {
                m_Round.Enqueue(place);
                m_Ordered.Remove(dish);
            }
            if (!maker.IsResting)
                continue;
            var lacking = wishes.Select(static wish => wish.Dish).Where(own.Contains).ToList();
            foreach (var dish in m_Ordered)
                lacking.Remove(dish);
            if (lacking.Count == 0)
                continue;
            m_Round.Enqueue(lacking[0]);
            m_Ordered.Add(lacking[0]);
        }
    }

    /// <summary>
    /// Some ovens pass on their dishes. They need free space there, because dishes burn if they stay too long.
    /// </summary>
    private bool HasRoomFor(string oven, DinerSight sight) =>
        sight.Ready.Count(dish => m_Menu!.SourcesOf(m_Menu.IdOf(dish.Dish)).Any(source =>
            source.Place == oven || source.ChangesWhatLies)) < RackPlaces;

    private string? FindBench(DinerSight sight) => sight.Places.Keys
        .Where(place => sight.HasStation(place) && sight.CountStock(place) == 0)
        .Select(m_Menu!.FindBenchFor)
        .FirstOrDefault(static bench => bench is not null);
}
