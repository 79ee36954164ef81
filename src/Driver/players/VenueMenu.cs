using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>
/// Dishes of the current chapter by their pictures, with the places and ingredients they are made from.
/// </summary>
internal sealed class VenueMenu
{
    private readonly Dictionary<string, int> m_Ids = [];
    private readonly Station[] m_Stations;
    private readonly string[] m_Places;
    private readonly Scene m_Venue;

    public VenueMenu(Scene venue)
    {
        m_Venue = venue;
        var config = StaticConfigController.Instance;
        var chapter = LevelSelectionController.Instance.SelectedChapter!;
        m_Stations = [.. chapter.stationIds.Select(config.GetStationById).OfType<Station>()];
        m_Places = [.. venue.Roots.Select(static root => root.Name)];
        foreach (var supply in chapter.supplyIds.Select(config.GetSupplyById))
        {
            if (SupplySpriteComposerUtils.TryGetSupplyLevelIcon(supply, out var icon))
                m_Ids[icon.name] = supply!.id;
        }
    }

    public bool Has(string picture) => m_Ids.ContainsKey(picture);

    public int IdOf(string picture) => m_Ids[picture];

    /// <param name="pictures">Pictures of one thing, or of the parts of a dish.</param>
    public int? Join(string[] pictures)
    {
        var parts = pictures.Select(IdOf).Order().ToArray();
        return parts.Length == 1
            ? parts[0]
            : m_Ids.Values.Cast<int?>().FirstOrDefault(id =>
                StaticConfigController.Instance.GetSupplyById(id!.Value)!.composition.Order().SequenceEqual(parts));
    }

    /// <summary>Ids of everything made at this place.</summary>
    public int[] MadeAt(string place) =>
    [
        .. m_Stations.Where(station => PlaceOf(station) == place)
            .SelectMany(static station => station.recipes)
            .Select(static recipe => recipe.supplyId),
    ];

    /// <summary>Empty for dishes of the cook, unless they are ordered at a place.</summary>
    public Source[] SourcesOf(int supplyId) =>
    [
        .. from root in m_Venue.Roots
        let hands = root.FindBelow<BaseIngredientStationComponentView>()
        where hands != null && hands.Component.supplyId == supplyId
        select new Source(root.Name, [], ChangesWhatLies: false),
        .. from station in m_Stations
        from recipe in station.recipes
        where recipe.supplyId == supplyId
        let place = PlaceOf(station)
        where place is not null
        let looks = m_Venue.Roots.First(root => root.Name == place)
        where looks.GetComponent<SupplyGeneratorStationComponentView>() == null
            && looks.FindBelow<BaseIngredientStationComponentView>() == null
        select new Source(
            place, recipe.ingredients, looks.GetComponent<InstantModExternalSupplyStationView>() != null),
    ];

    /// <summary>Returns whether Nell carries a whole pot of the drink.</summary>
    public bool IsPoured(string picture) => SourcesOf(IdOf(picture)).Any(source =>
        m_Venue.Roots.First(root => root.Name == source.Place)
            .FindBelow<RefillableSupplyStationComponentView>() != null);

    /// <summary>Place where Nell has to work to fill the given place.</summary>
    public string? FindBenchFor(string place)
    {
        var made = m_Stations.Where(station => PlaceOf(station) == place).SelectMany(static station => station.recipes)
            .Select(static recipe => recipe.supplyId).ToArray();
        return m_Stations.Where(station => station.recipes.Any(recipe => made.Contains(recipe.supplyId)))
            .Select(PlaceOf)
            .FirstOrDefault(other => other is not null
                && m_Venue.Roots.First(root => root.Name == other).GetComponent<SupplyGeneratorStationComponentView>() != null);
    }

    /// <summary>Place whose name is a prefix of the template's name.</summary>
    private string? PlaceOf(Station station) => station.GetFirstLevel()?.prefab is { } template
        ? Array.Find(m_Places, place => template.name.StartsWith(place, StringComparison.Ordinal))
        : null;

    /// <param name="ChangesWhatLies">Whether it changes a thing on a rack instead of one in her hands.</param>
    public sealed record Source(string Place, int[] Ingredients, bool ChangesWhatLies);
}
