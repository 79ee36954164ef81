using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Presentation of a restaurant that is for sale, and the celebration of its purchase.</summary>
internal sealed class BoughtVenuesContent() : FeatureContent("bought-venues")
{
    private const string Bundle = "bundle_rrow_iteration";

    public override void Add(ContentBuild build)
    {
        build.Bundle(Bundle).Add("rrow_iteration_atlas", build.Art(Name).Atlas);
        var story = build.Get<StoryContent>();
        var start = story.Graph("rr_unlock_fx", Bundle).Needs(BindingType.Vector2, "venueWorldPos").Begin(holdsTown: false);
        foreach (var effect in new[] { story.Patterns.Dust, story.Patterns.Confetti })
            start = start.Then(new SpawnNode
            {
                prefab = Param.Of(effect), bindingName = effect.Name, overridePosition = true,
                worldPositionParam = Param.From("venueWorldPos"),
            });
        var sound = Param.Of("event:/sfx/map/common_ui/map_object_construction_finish");
        start.Then(new AudioCreateNode { soundParam = sound }).Wait(2);
    }
}
