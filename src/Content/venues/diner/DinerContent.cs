using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>The first venue.</summary>
internal sealed class DinerContent() : FeatureContent("diner")
{
    private const string Music = "event:/music/venue_1/qmx_music_venue_1";
    private const string Win = "event:/music/venue_1/win";
    private const string Lose = "event:/music/venue_1/lose";

    /// <summary>How much faster, and higher, the music plays at the end of a shift: a whole tone.</summary>
    private const float Hurry = 1.1225f;

    /// <summary>Who quits is in town a moment after an ending has begun. Its first bar is still heard out.</summary>
    private const float EndingFadeOut = 1.8f;

    public override void Add(ContentBuild build)
    {
        // The venue shows their figures.
        build.Get<NellContent>();
        build.Get<CookContent>();
        var inGame = build.Art("venue");
        new DinerStations(build.Content, build.Art("diner/things"), build.Art("diner/store"), inGame).Add();
        new DinerScene(build.Content, build.Kit, build.Art("diner/room"), inGame).Add();

        build.AssetSets.Add(
            AssetRequirementNames.kVenue1DLC, "bundle_venue_1_scene", "bundle_venue_1_fue_art",
            "bundle_venue_1_dlc_art", "bundle_audio_venue_1");
        build.AssetSets.AddVenue("Venue_1", AssetRequirementNames.kVenue1DLC);
        build.Sounds.AddBank("Audio_Venue_1", "bundle_audio_venue_1", folders: "archetype_diner");
        AddMusic(build.Sounds);
    }

    private static void AddMusic(SoundPlan sounds)
    {
        sounds.Pieces.Add(new MusicPiece(Music, music => new SoundEvent
        {
            Parameters =
            [
                new() { Name = "Layers", Glide = 1.5f }, new() { Name = "Speed", Glide = 0.4f },
                new() { Name = "Volume", Glide = 0.3f },
            ],
            Responses = [SoundResponse.ToSpeed("Speed", Hurry), SoundResponse.ToVolume("Volume")],
            Layers =
            [
                music.Layer("diner", "base"), music.Layer("diner", "bustle", SoundResponse.ToPresence("Layers", 0, 1)),
                music.Layer("diner", "rush", SoundResponse.ToPresence("Layers", 1, 2)),
            ],
        })
        {
            VenueId = 1,
        });
        AddEnding(MusicManager.MusicState.VenueOutroWin, Win, "win");
        AddEnding(MusicManager.MusicState.VenueOutroLose, Lose, "lose");

        void AddEnding(MusicManager.MusicState state, string path, string score)
        {
            sounds.Play(state, path);
            sounds.Pieces.Add(new MusicPiece(path, music => new SoundEvent { Layers = [music.Layer(score)] })
            {
                FadeOut = EndingFadeOut,
            });
        }
    }
}
