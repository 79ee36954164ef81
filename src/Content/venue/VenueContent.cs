using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// A restaurant in which levels are played. Its folder has a class of this kind, its tables and texts, and in
/// "drawings/room" and "drawings/things" what the room is painted with, and furniture, stations and dishes.
/// </summary>
/// <param name="id">As in the tables.</param>
internal abstract class VenueContent(string name, int id) : FeatureContent(name)
{
    /// <summary>The documents of drawings that the store shows too say so.</summary>
    private const string StoreFact = "store";

    public int Id => id;

    /// <summary>The bundles that only this venue needs.</summary>
    public string SetName => $"Venue{id}DLC";

    /// <summary>The heroine cooks there, and waits on nobody.</summary>
    public bool IsKitchen => Archetype == Venue.Archetype.FoodTruck;

    protected virtual Venue.Archetype Archetype => Venue.Archetype.Diner;

    /// <summary>Whether guests can be sent home with balloons.</summary>
    protected virtual bool HasBalloons => false;

    /// <summary>What its store shows.</summary>
    public override IEnumerable<Drawing> Draw(DrawingSource source) =>
        source.ReadPart("things").Where(drawing => drawing.Facts.ContainsKey(StoreFact));

    public override void Add(ContentBuild build)
    {
        var floor = new VenueBuilder(this, build);
        Furnish(floor);
        floor.Finish();
        var looks = new VenueClientData
        {
            m_ReferenceName = Name, m_VenueId = id, m_Archetype = Archetype, m_IncludesJetpackStation = HasBalloons,
        };
        (looks.m_BindToCustomerStationPreparedPath, looks.m_BindToCustomerStationTintablePath) = floor.BoundSupply;
        build.Get<ShiftContent>().AddVenue(looks);
        build.Get<LevelsContent>().AddVenue(this, build.Art(LevelsContent.Signs));

        var sounds = $"bundle_audio_venue_{id}";
        build.Sounds.AddBank($"Audio_Venue_{id}", sounds, folders: $"venue_{id}");
        build.AssetSets.Add(
            SetName, [.. floor.Bundles, sounds, .. IsKitchen ? [ShiftContent.KitchenBundle] : (string[])[]]);
        build.AssetSets.AddVenue(id, floor.Scene.name!, SetName);
    }

    /// <summary>Says what stands where.</summary>
    protected abstract void Furnish(VenueBuilder floor);
}
