namespace Marrowick.Content;

/// <summary>Pause menu of a shift.</summary>
internal sealed class PauseContent() : FeatureContent("pause")
{
    public override void Add(ContentBuild build) => new LevelPauseScenes(build, build.Kit).Add();
}
