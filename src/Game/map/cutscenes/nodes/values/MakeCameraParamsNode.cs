/*
 * Holds a position, a zoom and the name of the binding that receives both as one camera value.
 * With an empty name the runtime node writes nothing.
 */
namespace Marrowick.Game;

/// <summary>Creates camera parameters from a position and a zoom.</summary>
public sealed class MakeCameraParamsNode : BaseNode
{
    public NodeParam posParam = new(BindingType.Vector2);
    public NodeParam zoomParam = new(BindingType.Float);
    public string outputBindingName = "";

    public override string WindowTitle =>
        $"Set CameraPos <color=cyan>{outputBindingName}</color> = pos: {posParam} zoom: {zoomParam}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeMakeCameraParamsNode(this);
}
