using System.Numerics;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Presentation of a restaurant that is for sale, and the celebration of its purchase.</summary>
internal sealed class BoughtVenuesContent() : FeatureContent("bought-venues")
{
    private const string Bundle = "bundle_rrow_iteration";

    /// <summary>The game only receives the packages that are for sale, but tells the price before.</summary>
    public override void Complete(Configuration tables)
    {
        foreach (var package in tables.RowsOf("packages"))
        {
            if ((int?)package!["restaurantRowVenueId"] is { } id)
                tables.RowsOf("venues").First(venue => (int)venue!["id"]! == id)!["price"] =
                    (int)package["cost"]![0]!["quantity"]!;
        }
    }

    public override void Add(ContentBuild build)
    {
        build.Bundle(Bundle).Add("rrow_iteration_atlas", build.Art(Name).Atlas);
        var story = build.Get<StoryContent>();
        // Bursts at the house itself: "venueWorldPos" is in the middle of the view, over the diner.
        var start = story.Graph("rr_unlock_fx", Bundle).Needs(BindingType.Vector2, "venueWorldPos").Begin(holdsTown: false)
            .Then(new FindGameObjectNode { gameObjectName = Param.Of("Venue 11"), bindingName = "house" })
            .Then(new ExtractPositionNode { prefab = Param.From("house"), bindingName = "door" })
            .Then(new MathVec2Vec2OpNode
            {
                arg1Param = Param.From("door"), arg2Param = Param.Of(new Vector2(0, 1)), outputBindingName = "middle",
            });
        foreach (var effect in new[] { story.Patterns.Dust, story.Patterns.Confetti })
            start = start.Then(new SpawnNode
            {
                prefab = Param.Of(effect), bindingName = effect.Name, overridePosition = true,
                worldPositionParam = Param.From("middle"),
            });
        var sound = Param.Of("event:/sfx/map/common_ui/map_object_construction_finish");
        start.Then(new AudioCreateNode { soundParam = sound }).Wait(0.8f);
    }
}
