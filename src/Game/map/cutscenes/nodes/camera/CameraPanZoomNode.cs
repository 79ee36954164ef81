namespace Marrowick.Game;

/// <summary>Moves the camera to a position.</summary>
public sealed class CameraPanZoomNode : BaseNode
{
    public const int kOutputHalfway = 1;

    public NodeParam cameraParams = new(BindingType.CameraParams);

    /// <summary>Seconds; 0 to derive the time from the distance.</summary>
    public NodeParam time = new(BindingType.Float, 1);

    /// <summary>Name of a <see cref="ValueTween.Type"/>; empty for the default.</summary>
    public NodeParam tweenType = new(BindingType.String);
    public bool doHalfwayCallback;

    /// <summary>Continues the cutscene, or ends it, while the camera moves.</summary>
    public bool exitNodeNow;

    /// <summary>Ends at once. The camera moves later, if nothing else follows in town.</summary>
    public bool whenQuiet;

    public override IReadOnlyList<string> GetOutputPorts => doHalfwayCallback ? ["done", "On Halfway:"] : ["done"];

    public override string WindowTitle => $"Camera to {cameraParams}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCameraPanZoomNode(this);
}
