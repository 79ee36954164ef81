using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Little scenes with bindings, out of which the others are made.</summary>
internal sealed class StoryPatterns
{
    public StoryPatterns(StoryContent story, ContentBuild build)
    {
        Reveal = story.Graph("reveal").Needs(BindingType.MapGroup, "place").Takes(BindingType.MapState, "look");
        var found = Reveal.Begin(holdsTown: false)
            .Then(new FindGroupSelectorNode { mapGroupParam = Param.From("place"), bindingName = "thing" });
        found.Then(new PunchScaleNode { gameObjectParam = Param.From("thing") });
        found.Then(new MapGroupStateNode
        {
            mapGroupParam = Param.From("place"), mapStateParam = Param.From("look"),
            useSelectionUI = false, clientChangeOnly = true,
        });
    }

    public GraphDraft Reveal { get; }
}
