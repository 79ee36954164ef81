namespace Marrowick.Game;

/// <summary>Keeps the camera on a thing for a while, and zooms meanwhile.</summary>
public sealed class CameraFollowNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);

    /// <summary>Half of the height that it sees in the end.</summary>
    public NodeParam zoom = new(BindingType.Float, 1);

    /// <summary>Seconds.</summary>
    public NodeParam time = new(BindingType.Float, 1);

    public override string WindowTitle => $"Camera Follow <color=white>{gameObjectParam}</color>";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCameraFollowNode(this);
}
