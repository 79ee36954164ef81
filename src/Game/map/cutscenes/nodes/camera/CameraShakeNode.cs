namespace Marrowick.Game;

/// <summary>Shakes the camera.</summary>
public sealed class CameraShakeNode : BaseNode
{
    /// <summary>True to use the values below instead of the defaults.</summary>
    public NodeParam customParam = new(BindingType.Bool);
    public NodeParam magnitude = new(BindingType.Float, 1);
    public NodeParam roughness = new(BindingType.Float, 1);

    /// <summary>Seconds, like the next two.</summary>
    public NodeParam fadeInTime = new(BindingType.Float, 1);
    public NodeParam sustainTime = new(BindingType.Float, 1);
    public NodeParam fadeOutTime = new(BindingType.Float, 1);
    public string sfxBindingName = "";

    /// <summary>Shakes only while this object is in view.</summary>
    public NodeParam objectOnCameraParam = new(BindingType.GameObject);

    public override string WindowTitle => "Camera Shake";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCameraShakeNode(this);
}
