using Marrowick.Engine;

namespace Marrowick.Driver;

/// <summary>
/// Plays kitchen shifts with one finger, by what is visible. It serves the guest who has waited longest first, and
/// continues with the next order while something cooks.
/// </summary>
public sealed class KitchenHand(GameRun run, Pace pace) : ShiftPlayer(run)
{
    private const string Bin = "Trashcan";

    /// <summary>Seconds until a glass is full.</summary>
    private const double Filling = 1.7;

    /// <summary>Maximum seconds until something ordered by a tap arrives.</summary>
    private const double Delivery = 6;

    private readonly List<string> m_Waiting = [];
    private readonly Dictionary<string, double> m_Ordered = [];
    private readonly HashSet<string> m_Taken = [];

    private VenueMenu? m_Menu;
    private KitchenSight? m_Sight;

    /// <summary>Whether it only does what a ring points at.</summary>
    public bool FollowsHints { get; init; }

    private static double Now => Runtime.Clock.GameTime;

    public override void Act(Scene venue)
    {
        m_Sight = new KitchenSight(venue, m_Menu ??= new VenueMenu(venue));
        var next = Now + (int)pace / 1000.0;
        if (Run.TryTap(Bin))
            Run.Wait(next - Now);
        else if ((FollowsHints ? m_Sight.FindHint() : Choose()) is not { } place)
            Run.Step(3);
        else
            WorkAt(place, next);
    }

    private void WorkAt(string place, double next)
    {
        if (m_Sight!.FindStroke(place) is var (from, to))
            Run.Drag(from, to, 0.4);
        else if (m_Sight.Find(place) is null && m_Sight.IsFilledByHand(place))
            Run.Drag(m_Sight[place], m_Sight[place], Filling);
        else
            Run.Tap(m_Sight[place]);
        Run.Wait(next - Now);
    }

    private string? Choose()
    {
        m_Taken.Clear();
        // Anything that no recipe produces is burnt.
        if (Array.Find(m_Sight!.Places, IsBurnt) is { } burnt)
            return burnt;
        var asking = m_Sight.Orders.Keys.Where(guest => m_Sight.Orders[guest].Length > 0).ToArray();
        m_Waiting.RemoveAll(guest => !asking.Contains(guest));
        m_Waiting.AddRange(asking.Except(m_Waiting).ToArray());
        var isStuck = false;
        foreach (var dish in m_Waiting.SelectMany(guest => m_Sight.Orders[guest]))
        {
            var place = Get(dish);
            if (place is { Length: > 0 })
                return place;
            isStuck |= place is null;
        }
        // Removes something that blocks a place and is no longer wanted.
        return isStuck ? Array.Find(m_Sight.Places, IsInTheWay) : null;
    }

    private bool IsBurnt(string place) =>
        m_Sight!.Find(place) is { } thing && m_Menu!.SourcesOf(thing).Length == 0;

    private bool IsInTheWay(string place) => !m_Taken.Contains(place) && !m_Sight!.IsCounter(place)
        && m_Sight.Find(place) is { } dish && m_Menu!.SourcesOf(dish).Any(static source => source.Ingredients.Length == 2);

    /// <returns>Place to tap to get it; empty to wait, and null if it is not available.</returns>
    private string? Get(int thing)
    {
        var ready = Array.Find(
            m_Sight!.Places, place => !m_Taken.Contains(place) && m_Sight.Find(place) == thing);
        if (ready is not null)
        {
            m_Taken.Add(ready);
            return ready;
        }
        foreach (var place in m_Menu!.SourcesOf(thing).Select(static source => source.Place).Distinct()
            .OrderByDescending(place => m_Sight.Find(place)))
        {
            if (m_Taken.Contains(place) || !m_Sight.IsOpen(place) || Continue(place, thing) is not { } next)
                continue;
            m_Taken.Add(place);
            return next;
        }
        return null;
    }

    /// <summary>Next step to get this thing to that place.</summary>
    private string? Continue(string place, int thing)
    {
        var lies = m_Sight!.Find(place);
        foreach (var source in m_Menu!.SourcesOf(thing).Where(source => source.Place == place))
        {
            var next = source.Ingredients switch
            {
                [] => lies is null && !m_Sight.IsCounter(place) ? Order(place, thing) : null,
                [var whole] when lies is null => m_Sight.IsBusy(place) ? "" : Get(whole),
                [var whole] when lies == whole => m_Sight.IsBusy(place) ? "" : place,
                [var lower, var upper] when lies == lower => Get(upper),
                [var lower, ..] => Continue(place, lower),
            };
            if (next is not null)
                return next;
        }
        return null;
    }

    /// <summary>Orders once, even if nothing is visible for a while.</summary>
    private string Order(string place, int thing)
    {
        if (!Array.Exists(m_Sight!.Places, other => m_Sight.IsCounter(other) && m_Menu!.MadeAt(other).Contains(thing)))
            return m_Sight.IsBusy(place) ? "" : place;
        if (Now < m_Ordered.GetValueOrDefault(place))
            return "";
        m_Ordered[place] = Now + Delivery;
        return place;
    }
}
