using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>Finds the places to visit for the dishes of one round. Each dish is assigned only once.</summary>
internal sealed class DishFinder(DinerSight sight, VenueMenu menu)
{
    private readonly HashSet<string> m_Promised = [];
    private readonly List<(string Place, string Dish)> m_Ready = [.. sight.Ready];
    private readonly Dictionary<string, int> m_Taken = [];

    private static readonly string[] s_Colours = ["blue", "red", "green"];

    /// <param name="picture">Picture of the dish.</param>
    /// <param name="colour">Colour of the room that ordered it; some things exist in all colours.</param>
    /// <returns>Places to visit, ingredients first. Null if the dish is not available now.</returns>
    public string[]? FindWay(string picture, string colour = "") => FindWay(menu.IdOf(picture), colour);

    /// <summary>Dishes of the cook are only available at the counter.</summary>
    private string[]? FindWay(int supplyId, string colour = "")
    {
        if (TakeReady(supplyId) is { } place)
            return [place];
        return menu.SourcesOf(supplyId)
            .Where(source => sight.HasStation(source.Place))
            .OrderBy(source => Array.Exists(s_Colours, source.Place.Contains) && !source.Place.Contains(colour))
            .Select(FindWay)
            .FirstOrDefault(static way => way is not null);
    }

    /// <summary>
    /// Takes a finished dish. Only the first one at each place is available, because Nell always gets that.
    /// </summary>
    private string? TakeReady(int supplyId)
    {
        var first = m_Ready.DistinctBy(static dish => dish.Place).Where(dish => menu.IdOf(dish.Dish) == supplyId).ToArray();
        if (first is not [var found, ..])
            return null;
        m_Ready.Remove(found);
        return found.Place;
    }

    private string[]? FindWay(VenueMenu.Source source)
    {
        var place = source.Place;
        // Dishes ordered by a button appear elsewhere.
        if (sight.Makers.Any(maker => maker.Buttons[0].Parent == sight.Places[place]))
            return null;
        if (source.ChangesWhatLies)
            return TakeReady(source.Ingredients[0]) is { } rack ? [place, rack] : null;
        if (DinerSight.ShowsDishes(sight.Places[place]))
            return null;
        if (Array.Find(sight.Ovens, oven => oven.Place == place) is { } oven)
            return oven is { Label: OvenView.kReady or OvenView.kSmoking, IsMarked: false } && m_Promised.Add(place)
                ? [place]
                : null;
        if (sight.CountStock(place) is not { } stock)
            return Visit(source);

        var left = stock - m_Taken.GetValueOrDefault(place);
        m_Taken[place] = m_Taken.GetValueOrDefault(place) + 1;
        if (left > 1 || (left > 0 && source.Ingredients.Length == 0))
            return [place];
        // The last ingredient turns into the finished dish.
        return source.Ingredients.Length > 0 ? Visit(source) : null;
    }

    private string[]? Visit(VenueMenu.Source source)
    {
        var ways = Array.ConvertAll(source.Ingredients, id => FindWay(id));
        return ways.Contains(null) ? null : [.. ways.SelectMany(static way => way!), source.Place];
    }
}
