/*
 * Switches the renderers below an object on or off in one step. With restoreOnExit it also
 * registers a cleanup action that gives each renderer its own earlier state back.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeEnableRenderersNode(EnableRenderersNode node) : RuntimeBaseNode<EnableRenderersNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var thing = runtimeMapCutscene.Read(Node.gameObjectParam).gameObjectValue;
        if (thing != null)
        {
            // The states are copied into a list before the change, so a renderer that was already
            // off stays off after the cleanup.
            var rendererStates = thing.FindAllBelow<Renderer>(Node.includeInactive)
                .ConvertAll(static renderer => (Renderer: renderer, WasEnabled: renderer.IsEnabled));
            rendererStates.ForEach(state =>
                state.Renderer.IsEnabled = Node.setEnabled == EnableRenderersNode.SetTo.Enabled);
            if (Node.restoreOnExit)
            {
                runtimeMapCutscene.AddCleanupAction(() =>
                {
                    // Skips renderers that no longer exist when the cleanup runs.
                    foreach (var (renderer, wasEnabled) in rendererStates.Where(static state => state.Renderer != null))
                        renderer.IsEnabled = wasEnabled;
                });
            }
        }
        return Finish(runtimeMapCutscene);
    }
}
