using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Window with the player's quests and events, and other windows about quests.</summary>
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
