/*
 * Searches for a map object called "nobody" and goes on through the "NotFound" output, so the rest
 * runs only while no such object exists. It then finds and switches a state of "sandcastle", sets
 * the streaming page, and clears fog with a spawned buoy as the root.
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class PlaceCutscene() : CutsceneSample("Places")
{
    public override void Write(GraphStep start, SampleThings things)
    {
        var fog = start.Then(new FindNamedMapObjectNode
        {
            mapObjectName = Param.Of("nobody"), loadLockChunk = false, okIfNotFound = true, bindingName = "nobody",
        }).On("NotFound").Then(new FindGroupSelectorNode
        {
            mapGroupParam = Param.Of("sandcastle"), findChildState = true, mapStateParam = Param.Of("castle"),
            searchInactiveGroups = true, bindingName = "castle",
        });
        // The state is named and the selection UI is off, so the player is not asked to choose.
        // The spawned buoy is bound as "cloud", the name the last node reads.
        fog.Then(new MapGroupStateNode
        {
            mapGroupParam = Param.Of("sandcastle"), mapStateParam = Param.Of("castle"), useSelectionUI = false,
            clientChangeOnly = true, restoreOnExit = true, flourishSfx = Param.Of("event:/sfx/general_ui/coin_fly1"),
        }).Then(new SetStreamingPageNode { pageParam = Param.Of(0) })
            .Then(Spawn(things.Thing, "cloud", 2))
            .Then(new FogOfWarClearNode { fogOfWarRootParam = Param.From("cloud") });
    }
}
