using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Restaurant in which levels are played. Its folder has a subclass, tables and texts, and drawings: the room in
/// "drawings/room", and furniture, stations and dishes in "drawings/things".
/// </summary>
/// <param name="id">Id in the tables.</param>
internal abstract class VenueContent(string name, int id) : FeatureContent(name)
{
    /// <summary>Data attribute that marks drawings for the store.</summary>
    private const string StoreFact = "store";

    /// <summary>Speed and pitch of the music at the end of a shift: a whole tone higher.</summary>
    private const float Hurry = 1.1225f;

    /// <summary>In dB, so that the music holds its own against the sounds of a shift.</summary>
    private const float MusicVolume = 0.7f;

    public int Id => id;

    /// <summary>Asset set of the bundles that only this venue needs.</summary>
    public string SetName => $"Venue{id}DLC";

    /// <summary>Whether the player cooks there directly, instead of waiting on tables.</summary>
    public bool IsKitchen => Archetype == Venue.Archetype.FoodTruck;

    protected virtual Venue.Archetype Archetype => Venue.Archetype.Diner;

    /// <summary>Whether guests can be sent home with balloons.</summary>
    protected virtual bool HasBalloons => false;

    /// <summary>Returns the drawings for the venue's store.</summary>
    public override IEnumerable<Drawing> Draw(DrawingSource source) =>
        source.ReadPart("things").Where(drawing => drawing.Facts.ContainsKey(StoreFact));

    public override void Add(ContentBuild build)
    {
        var floor = Furnish(build);
        floor.Finish();
        var looks = new VenueClientData
        {
            m_ReferenceName = Name, m_VenueId = id, m_Archetype = Archetype, m_IncludesJetpackStation = HasBalloons,
            m_BindToCustomerStationPreparedPath = floor.BoundSupply,
        };
        build.Get<ShiftContent>().AddVenue(looks);
        build.Get<LevelsContent>().AddVenue(this, build.Art(LevelsContent.Signs));

        AddMusic(build.Sounds);
        var sounds = $"bundle_audio_venue_{id}";
        build.Sounds.AddBank($"Audio_Venue_{id}", sounds, folders: $"venue_{id}");
        build.AssetSets.Add(
            SetName, [.. floor.Bundles, sounds, .. IsKitchen ? [ShiftContent.KitchenBundle] : (string[])[]]);
        build.AssetSets.AddVenue(id, floor.Scene.name!, SetName);
    }

    /// <summary>Adds the score that is named like the venue. It grows with the shift.</summary>
    private void AddMusic(SoundPlan sounds) => sounds.Pieces.Add(
        new MusicPiece($"event:/music/venue_{id}/qmx_music_venue_{id}", music => music.FromAnyTheme(Name, new SoundEvent
        {
            Volume = MusicVolume,
            Parameters =
            [
                new() { Name = "Layers", Glide = 1.5f }, new() { Name = "Speed", Glide = 0.4f },
                new() { Name = "Volume", Glide = 0.3f },
            ],
            Responses = [SoundResponse.ToSpeed("Speed", Hurry), SoundResponse.ToVolume("Volume")],
            Layers =
            [
                music.Layer(Name, "base"), music.Layer(Name, "bustle", SoundResponse.ToPresence("Layers", 0, 1)),
                music.Layer(Name, "rush", SoundResponse.ToPresence("Layers", 1, 2)),
            ],
        }))
        {
            VenueId = id,
        });

    /// <summary>Creates the builder for this sort of venue, and adds the contents of the scene.</summary>
    protected abstract VenueBuilder Furnish(ContentBuild build);
}
