namespace Marrowick.Content;

/// <summary>The story of a season. Its levels are a chapter of the diner.</summary>
internal sealed class EpisodeContent() : FeatureContent("episode")
{
    public override void Add(ContentBuild build)
    {
        build.Bundle("bundle_episode").Add("episode_atlas", build.Art(Name).Atlas);
        new EpisodeScenes(build).Add();
    }

    public override void Check(ConfigurationCheck check) => check.References("currencies", "currencyId");
}
