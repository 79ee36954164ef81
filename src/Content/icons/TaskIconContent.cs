namespace Marrowick.Content;

/// <summary>The picture that a task shows when the player lacks the pearls to build faster.</summary>
internal sealed class TaskIconContent() : FeatureContent("character_icons")
{
    public override IEnumerable<Drawing> Draw(DrawingSource source) =>
        [IconContent.Enlarge(source.Find("ui", "icon-clock")) with { Name = "icon_construction_speedup" }];
}
