using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>The dishes of the present chapter, by their pictures, and where each is made out of what.</summary>
internal sealed class VenueMenu
{
    private readonly Dictionary<string, int> m_Ids = [];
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
                m_Ids[icon.name] = supply!.id;
        }
    }

    public bool Has(string picture) => m_Ids.ContainsKey(picture);

    public int IdOf(string picture) => m_Ids[picture];

    /// <summary>None for what the cook makes.</summary>
    public Source[] SourcesOf(int supplyId) =>
    [
        .. from station in m_Stations
        from recipe in station.recipes
        where recipe.supplyId == supplyId
        let template = station.GetFirstLevel()?.prefab
        where template is not null
        // A template is named after its place.
        let place = Array.Find(m_Places, place => template.name.StartsWith(place, StringComparison.Ordinal))
        where place is not null
        select new Source(place, recipe.ingredients),
    ];

    public sealed record Source(string Place, int[] Ingredients);
}
