using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Icon of a task for which the player lacks the pearls to speed it up.</summary>
internal sealed class TaskIconContent() : FeatureContent("character_icons")
{
    public override void Add(ContentBuild build) =>
        build.AssetSets.Add(AssetRequirementNames.kQuestsUI, $"bundle_{Name}");

    public override IEnumerable<Drawing> Draw(DrawingSource source) =>
        [IconContent.Enlarge(source.Find("ui", "icon-clock")) with { Name = "icon_construction_speedup" }];
}
