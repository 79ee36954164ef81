/*
 * Registers everything the town needs in a content build: art bundles per quarter, scenes, sound
 * bank and music. Add does this work, and leaves the map's schedule to a step at the end of the
 * build. Check verifies the configuration tables behind the town, and ReadAsServer reads the
 * server's part of them. The list of quarters drives both the bundles that are built and those
 * that are required to show the map, so the two stay in step.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>The town, with its sounds and music.</summary>
internal sealed class TownContent() : FeatureContent("town")
{
    public const string Music = "event:/music/map/town";

    /// <summary>In dB: the drums were recorded at the volume of a piece of their own.</summary>
    private const float DrumVolume = -7;

    /// <summary>Quarters of the town. Each has a folder of drawings and a bundle for them.</summary>
    private static readonly string[] s_Quarters = ["old-town", "farm", "south", "harbour", "hall", "building", "winter", "birds"];

    /// <summary>Bundles that the town needs to be shown.</summary>
    public static IEnumerable<string> Bundles => s_Quarters.Select(BundleOf).Prepend("bundle_town");

    /// <summary>
    /// Creates the town's music, which repeats after pauses. Bongos join in during cutscenes, and a beat while the
    /// player looks at a place.
    /// </summary>
    /// <param name="start">Length of the intro in samples.</param>
    public static SoundEvent MakeMusic(RecordedMusic music, int start, params SoundLayer[] introduction)
    {
        var bed = music.Layer("town", "bed");
        var tune = music.Layer("town", "tune", SoundResponse.ToPresence("Tune", 0, 1));
        var bongos = music.Layer("town-drums", "bongos", SoundResponse.ToPresence("Bongos", 0, 1));
        var beat = music.Layer("town-drums", "beat", SoundResponse.ToPresence("Beat", 0, 1));
        // The layers passed as introduction keep their own delay, so they sound first while the
        // four town layers wait for start samples. With start 0 they begin together.
        bed.Delay = tune.Delay = bongos.Delay = beat.Delay = start;
        bongos.Volume = beat.Volume = DrumVolume;
        (tune.Rounds, tune.RestingRounds) = (2, 1);
        // Tune starts at 1 and is audible from the beginning. Bongos and Beat have no value here,
        // so they start at 0 until a music state raises them.
        var sound = new SoundEvent
        {
            Parameters =
            [
                new() { Name = "Tune", Value = 1, Glide = 2 },
                new() { Name = "Bongos", Glide = 1 },
                new() { Name = "Beat", Glide = 1 },
            ],
            Layers = [.. introduction, bed, tune, bongos, beat],
        };
        // Only the version without an intro goes through the themes; with a start above 0 the
        // event is returned as built.
        return start > 0 ? sound : music.FromAnyTheme("town", sound);
    }

    public override void Add(ContentBuild build)
    {
        foreach (var quarter in s_Quarters)
        {
            // For "old-town" the art comes from "town/old-town" and the atlas is
            // "map_old-town_atlas", with its hyphen, while the bundle is "bundle_map_old_town".
            var (art, atlas) = (build.Art($"{Name}/{quarter}"), $"map_{quarter}_atlas");
            build.Bundle(BundleOf(quarter)).Add(atlas, art.Atlas);
            build.BindLate(art, atlas, BundleOf(quarter));
        }
        build.AssetSets.Add(AssetRequirementNames.kAllMapBackgrounds, [.. Bundles]);
        new PlaceScenes(build).Add();
        new StarScenes(build).Add();
        // The constructor adds all the scenes, so the object itself is not needed afterwards.
        _ = new TownScenes(build);
        var scene = new MapScene(build);
        scene.Add();
        // Scheduling waits for the end of the build, so that it sees asset sets added after this
        // point too.
        build.AtEnd(() => scene.Schedule(build.AssetSets));
        build.BindLate(Name);

        build.Sounds.AddBank("SFX_Common_Map", "bundle_audio_map", folders: "map");
        build.Sounds.Pieces.Add(new MusicPiece(Music, music => MakeMusic(music, start: 0)));
        // The states share one event, and each sets a single parameter. Bongos and beat are
        // therefore switched without choosing another piece.
        build.Sounds.Play(MusicManager.MusicState.Map, Music, ("Tune", 1));
        build.Sounds.Play(MusicManager.MusicState.MapMellow, Music, ("Tune", 0));
        build.Sounds.Play(MusicManager.MusicState.MapGlobalStore, Music, ("Tune", 0));
        build.Sounds.Play(MusicManager.MusicState.MapBongosON, Music, ("Bongos", 1));
        build.Sounds.Play(MusicManager.MusicState.MapBongosOFF, Music, ("Bongos", 0));
        build.Sounds.Play(MusicManager.MusicState.MapBossaBeatON, Music, ("Beat", 1));
        build.Sounds.Play(MusicManager.MusicState.MapBossaBeatOFF, Music, ("Beat", 0));
    }

    public override void Check(ConfigurationCheck check)
    {
        check.References("neighborhoods", "neighborhoodId");
        check.References("mapCategories", "categories");
        check.References("mapItemGroups", "prerequisiteGroupId");
        check.Parts("mapCategories", "parentId");
        check.ItemsWithoutTable("mapItem");
        check.AboveZero("neighborhoodId");
        check.AtEnd(() =>
        {
            foreach (var place in check.RowsOf("mapItemGroups"))
            {
                // Looks without their own "locIdName" need a text under an id made from both
                // names, in the form "mapitem:GROUP:LOOK".
                foreach (var look in place!["items"]!.AsArray().Where(static look => look!["locIdName"] is null))
                    check.NeedsText(look!, $"mapitem:{place["name"]}:{look!["name"]}");
            }
        });
    }

    public override void ReadAsServer(DictParser tables)
    {
        // Both flags are false when they are absent, and a group without a "server" part yields
        // the default pair, which is also false.
        tables.GetParsedObjects("mapItemGroups", group => group.GetOptParsedObject("server", rules =>
            (rules.GetOptBool("isBuiltByStory", false), rules.GetOptBool("isOfTownHall", false)), default));
        tables.GetParsedObjects("mapSpawnObjects", kind =>
            kind.GetChildDictParser("server", typeof(Configuration)).GetString("after"));
    }

    /// <summary>
    /// Hyphens become underscores, so "old-town" gives "bundle_map_old_town". Bundles and Add both
    /// use this method and so agree on the name.
    /// </summary>
    private static string BundleOf(string quarter) => $"bundle_map_{quarter.Replace('-', '_')}";
}
