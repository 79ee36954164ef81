/*
 * Switches a character between being sorted as one group and being split into separately sorted
 * parts. ADVANCED mode turns the sorting group off and the skeleton separator on; other modes do
 * the reverse and give the group the node's rootLayer. Either component may be absent, and the
 * other is still switched.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeCharacterLayerSwitchNode(CharacterLayerSwitchNode node)
    : RuntimeBaseNode<CharacterLayerSwitchNode>(node)
{
    private const string FrontParts = "FrontParts1Renderer";

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var character = NodeCharacter.ReadQuietly<SpineMapCharacter>(runtimeMapCutscene, Node.gameObjectParam);
        if (character == null)
            return NodeStepResult.Done;
        var isCut = Node.layerMode == CharacterLayerSwitchNode.LayerMode.ADVANCED;
        var group = character.GetComponent<SortingGroup>();
        if (group != null)
        {
            group.IsEnabled = !isCut;
            if (!isCut)
                group.SortingOrder = Node.rootLayer;
        }
        // Inactive objects are searched too, so a separator is found even when its object is
        // switched off.
        var separator = character.SceneObject.FindBelow<SkeletonSeparator>(withInactive: true);
        if (separator != null)
        {
            separator.IsEnabled = isCut;
            if (isCut)
                PutInFront(separator.SceneObject.FindChild(FrontParts));
        }
        return Finish(runtimeMapCutscene);
    }

    private static void PutInFront(SceneObject? parts)
    {
        if (parts == null)
            return;
        // Clears any offset from the parent before the front parts get their own sorting order.
        parts.Transform.LocalPosition = Vector3.Zero;
        var front = parts.GetComponent<SkeletonFrontRenderer>();
        if (front != null)
            front.SortingOrder = 1;
    }
}
