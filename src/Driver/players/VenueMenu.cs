using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>The dishes of the present chapter, by the names of their pictures, and where to go for each.</summary>
internal sealed class VenueMenu
{
    /// <summary>In front of the picture of something that the cook makes, and that lies where he has put it.</summary>
    public const char Cooked = '@';

    private readonly Dictionary<string, string[]> m_Ways = [];
    private readonly Station[] m_Stations;
    private readonly string[] m_Places;

    public VenueMenu(Scene venue)
    {
        var config = StaticConfigController.Instance;
        var chapter = LevelSelectionController.Instance.SelectedChapter!;
        m_Stations = [.. chapter.stationIds.Select(config.GetStationById).OfType<Station>()];
        m_Places = [.. venue.Roots.Select(static root => root.Name)];
        foreach (var supply in chapter.supplyIds.Select(config.GetSupplyById))
        {
            if (SupplySpriteComposerUtils.TryGetSupplyLevelIcon(supply, out var icon))
                m_Ways[icon.name] = [.. WayTo(supply!.id)];
        }
    }

    public bool Has(string picture) => m_Ways.ContainsKey(picture);

    /// <summary>The places of its ingredients first.</summary>
    public string[] WayTo(string picture) => m_Ways[picture];

    private IEnumerable<string> WayTo(int supplyId)
    {
        var station = Array.Find(m_Stations, station => StationUtils.Makes(station, supplyId));
        if (station?.GetFirstLevel()?.prefab is not { } template)
        {
            return SupplySpriteComposerUtils.TryGetSupplyLevelIcon(
                StaticConfigController.Instance.GetSupplyById(supplyId), out var icon)
                ? [Cooked + icon.name]
                : [];
        }
        var ingredients = StationUtils.GetIngredientIdsWithOutput(
            station.recipes, supplyId, excludesBindToCustomerStation: false);
        // A template is named after its place.
        var place = Array.Find(m_Places, place => template.name.StartsWith(place, StringComparison.Ordinal));
        return ingredients.SelectMany(WayTo).Concat(place is null ? [] : [place]);
    }
}
