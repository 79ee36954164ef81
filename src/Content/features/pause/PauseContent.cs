namespace Marrowick.Content;

/// <summary>What a player sees who pauses a shift.</summary>
internal sealed class PauseContent() : FeatureContent("pause")
{
    public override void Add(ContentBuild build) => new LevelPauseScenes(build, build.Kit).Add();
}
