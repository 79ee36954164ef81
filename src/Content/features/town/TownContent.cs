using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>The town, with its sounds and its music.</summary>
internal sealed class TownContent() : FeatureContent("town")
{
    public const string Music = "event:/music/map/town";

    /// <summary>Its tune stays welcome because it is not always there.</summary>
    /// <param name="start">Samples of the introduction.</param>
    public static SoundEvent MakeMusic(RecordedMusic music, int start, params SoundLayer[] introduction)
    {
        var bed = music.Layer("town", "bed");
        var tune = music.Layer("town", "tune", SoundResponse.ToPresence("Tune", 0, 1));
        bed.Delay = tune.Delay = start;
        (tune.Rounds, tune.RestingRounds) = (3, 2);
        return new SoundEvent
        {
            Parameters = [new() { Name = "Tune", Value = 1, Glide = 2 }],
            Layers = [.. introduction, bed, tune],
        };
    }

    public override void Add(ContentBuild build)
    {
        var scene = new MapScene(build);
        scene.Add();
        build.AtEnd(() => scene.Schedule(build.AssetSets));
        build.BindLate(Name);

        build.Sounds.AddBank("SFX_Common_Map", "bundle_audio_map", folders: "map");
        build.Sounds.Pieces.Add(new MusicPiece(Music, music => MakeMusic(music, start: 0)));
        build.Sounds.Play(MusicManager.MusicState.Map, Music, ("Tune", 1));
        build.Sounds.Play(MusicManager.MusicState.MapMellow, Music, ("Tune", 0));
        build.Sounds.Play(MusicManager.MusicState.MapGlobalStore, Music, ("Tune", 0));
    }

    public override void Check(ConfigurationCheck check)
    {
        check.References("neighborhoods", "neighborhoodId");
        check.Parts("mapCategories", "parentId");
        check.AboveZero("neighborhoodId");
    }
}
