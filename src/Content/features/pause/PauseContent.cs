/*
 * Passes the build and its kit to LevelPauseScenes, whose Add does the work.
 */
namespace Marrowick.Content;

internal sealed class PauseContent() : FeatureContent("pause")
{
    public override void Add(ContentBuild build) => new LevelPauseScenes(build, build.Kit).Add();
}
