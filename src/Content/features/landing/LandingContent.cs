/*
 * Puts the landing scene and its atlas into the built-in bundle and sets up the music of the
 * screen, with the town's piece to follow.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>First scene and its music. They must be available before any bundle is loaded.</summary>
internal sealed class LandingContent() : FeatureContent("landing")
{
    private const string Music = "event:/music/map/landing";

    public override void Add(ContentBuild build)
    {
        var art = build.Art(Name);
        build.BuiltIn.Add("landing", art.Atlas);
        var scene = new LandingScene(build.BuiltIn, art, build.Get<NellContent>().Greeting);
        scene.Add();
        // Deferred to the end of the build, because other features register their sets in their
        // own Add, as the inbox does.
        build.AtEnd(() => build.AssetSets.AddTo(scene.Application));

        build.Sounds.Play(MusicManager.MusicState.LandingScreenIntro, Music, ("Tune", 0));
        build.Sounds.Pieces.Add(new MusicPiece(Music, music =>
            TownContent.MakeMusic(music, music.LengthOf("landing"), music.Layer("landing")))
        {
            Next = TownContent.Music,
        });
    }
}
