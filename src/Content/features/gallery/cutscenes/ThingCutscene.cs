/*
 * Spawns a buoy with a hidden figure under it, finds the figure again by name, and then changes
 * parents, layers, order and visibility before the buoy is deleted. The nodes share the objects
 * through the bindings "prop" and "found".
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class ThingCutscene() : CutsceneSample("Things")
{
    public override void Write(GraphStep start, SampleThings things)
    {
        // The figure becomes a child of the buoy, so "prop" must be spawned first.
        var made = start.Then(Spawn(things.Thing, "prop", -1)).Then(new SpawnNode
        {
            prefab = Param.Of(things.Figure), bindingName = "figure", setParent = true,
            parentParam = Param.From("prop"),
            overrideScale = true, worldScaleParam = Param.Of(2f, 2f), overrideLayer = true, layerName = "Default",
            hide = true,
        });
        // The second search is meant to fail: okIfNotFound allows that, and the rest of the scene
        // goes on from its "NotFound" output.
        var found = made.Then(new FindGameObjectNode
        {
            gameObjectName = Param.Of("figure"), findUnderParent = true, parentGameObject = Param.From("prop"),
            bindingName = "found",
        }).Then(new FindGameObjectNode
        {
            gameObjectName = Param.Of("prop/nobody"), searchInactive = true, okIfNotFound = true,
            bindingName = "nobody",
        });
        // The figure was spawned hidden, so it is enabled first. It then moves from the buoy to
        // the stage, which has to happen before the buoy is deleted, as it would otherwise still
        // be the buoy's child.
        found.On("NotFound").Then(new EnableGameObjectNode { gameObjectParam = Param.From("found") })
            .Then(new ReparentGameObjectNode
            {
                gameObjectParam = Param.From("found"), parentObjectParam = Param.From("stage"), restoreOnExit = true,
            }).Then(new SetRenderLayerNode { gameObjectParam = Param.From("prop"), layerName = Param.Of("Default") })
            .Then(new SetSortingGroupOrderNode { gameObjectParam = Param.From("prop"), orderParam = Param.Of(3) })
            .Then(new EnableRenderersNode
            {
                gameObjectParam = Param.From("prop"), setEnabled = EnableRenderersNode.SetTo.Disabled,
            }).Wait(0.5f)
            .Then(new DeleteNode { gameObjectParam = Param.From("prop"), destroyDelayParam = Param.Of(0.2f) });
    }
}
