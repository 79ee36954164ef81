using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Story of a season. Its levels are a chapter of the diner.</summary>
internal sealed class EpisodeContent() : FeatureContent("episode")
{
    /// <summary>Tag of every other week, in which landing and town have the music of the lanterns.</summary>
    public const string LanternNightTag = "lantern-night";

    private const string Music = "event:/music/map/lantern_nights";

    public override void Add(ContentBuild build)
    {
        build.Sounds.Pieces.Add(new MusicPiece(Music, MakeMusic));
        build.Sounds.Play(MusicManager.MusicState.LandingScreenIntroTag1, Music);
        build.Sounds.Play(MusicManager.MusicState.MapTag1, Music);
        build.Bundle("bundle_episode").Add("episode_atlas", build.Art(Name).Atlas);
        new EpisodeScenes(build).Add();
    }

    /// <summary>Repeats after a pause, like the music of the town.</summary>
    private static SoundEvent MakeMusic(RecordedMusic music)
    {
        var tune = music.Layer("lantern-nights", "tune");
        (tune.Rounds, tune.RestingRounds) = (3, 2);
        return music.FromAnyTheme(
            "lantern-nights", new SoundEvent { Layers = [music.Layer("lantern-nights", "bed"), tune] });
    }

    public override void Check(ConfigurationCheck check) => check.References("currencies", "currencyId");
}
