using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>Where to go for the dishes of one round. What it has promised once it does not promise again.</summary>
internal sealed class DishFinder(DinerSight sight, VenueMenu menu)
{
    private readonly HashSet<string> m_Promised = [];
    private readonly List<(string Place, string Dish)> m_Ready = [.. sight.Ready];
    private readonly Dictionary<string, int> m_Taken = [];

    private static readonly string[] s_Colours = ["blue", "red", "green"];

    /// <param name="picture">Of the dish.</param>
    /// <param name="colour">Of the room that wants it, if it has one: some things come in all colours.</param>
    /// <returns>The places, those of its ingredients first. Null while it cannot be had.</returns>
    public string[]? FindWay(string picture, string colour = "") => FindWay(menu.IdOf(picture), colour);

    /// <summary>What the cook makes comes from his counter and from nowhere else.</summary>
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

    /// <summary>From a place with several dishes she gets the first.</summary>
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
        // What a button orders comes out elsewhere.
        if (sight.Makers.Any(maker => maker.Buttons[0].Parent == sight.Places[place]))
            return null;
        if (source.ChangesWhatLies)
            return TakeReady(source.Ingredients[0]) is { } rack ? [place, rack] : null;
        if (DinerSight.ShowsDishes(sight.Places[place]))
            return null;
        if (Array.Find(sight.Ovens, oven => oven.Place == place) is { } oven)
            return oven.Label == OvenView.kReady && m_Promised.Add(place) ? [place] : null;
        if (sight.CountStock(place) is not { } stock)
            return Visit(source);

        var left = stock - m_Taken.GetValueOrDefault(place);
        m_Taken[place] = m_Taken.GetValueOrDefault(place) + 1;
        if (left > 1 || (left > 0 && source.Ingredients.Length == 0))
            return [place];
        // With the last one it takes what it is filled with.
        return source.Ingredients.Length > 0 ? Visit(source) : null;
    }

    private string[]? Visit(VenueMenu.Source source)
    {
        var ways = Array.ConvertAll(source.Ingredients, id => FindWay(id));
        return ways.Contains(null) ? null : [.. ways.SelectMany(static way => way!), source.Place];
    }
}
