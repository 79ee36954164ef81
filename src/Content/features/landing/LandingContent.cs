using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>The first scene, and its music. It has to be there before any bundle is open.</summary>
internal sealed class LandingContent() : FeatureContent("landing")
{
    private const string Music = "event:/music/map/landing";

    public override void Add(ContentBuild build)
    {
        var art = build.Art(Name);
        build.BuiltIn.Add("landing", art.Atlas);
        var scene = new LandingScene(build.BuiltIn, art, build.Get<NellContent>().Greeting);
        scene.Add();
        build.AtEnd(() => build.AssetSets.AddTo(scene.Application));

        build.Sounds.Play(MusicManager.MusicState.LandingScreenIntro, Music, ("Tune", 0));
        build.Sounds.Pieces.Add(new MusicPiece(Music, music =>
            TownContent.MakeMusic(music, music.LengthOf("landing"), music.Layer("landing")))
        {
            Next = TownContent.Music,
        });
    }
}
