using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>The window with all that the player can work on, and what belongs to quests around it.</summary>
internal sealed class ProgressContent() : FeatureContent("progress")
{
    public override void Add(ContentBuild build)
    {
        new ProgressScene(build, build.Art(Name)).Add();
        new QuestWindows(build, build.Art(Name)).Add();
        new ProgressNews(build, build.Art(Name)).Add();
        build.AssetSets.Add(
            AssetRequirementNames.kQuestsUI, ScenePaths.kProgressModal.bundle!, $"bundle_{Name}", "bundle_story");
    }
}
