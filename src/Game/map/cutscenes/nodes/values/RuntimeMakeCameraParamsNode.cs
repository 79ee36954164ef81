/*
 * Combines a position and a zoom into one camera value and finishes in the same step, even if
 * there is no binding name to write to.
 */
using System.Numerics;

namespace Marrowick.Game;

public sealed class RuntimeMakeCameraParamsNode(MakeCameraParamsNode node)
    : RuntimeBaseNode<MakeCameraParamsNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        if (Node.outputBindingName.Length > 0)
        {
            var place = runtimeMapCutscene.Read(Node.posParam).vector2Value;
            var zoom = runtimeMapCutscene.Read(Node.zoomParam).floatValue;
            // The zoom travels as Z: position (4, 5) with zoom 2 becomes (4, 5, 2).
            runtimeMapCutscene.SetRuntimeBinding(
                Node.outputBindingName, BindingValue.Of(BindingType.CameraParams, new Vector3(place, zoom)));
        }
        return Finish(runtimeMapCutscene);
    }
}
