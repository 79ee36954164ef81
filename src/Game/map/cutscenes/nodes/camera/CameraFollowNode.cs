namespace Marrowick.Game;

/// <summary>Follows an object with the camera for a while, while zooming.</summary>
public sealed class CameraFollowNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);

    /// <summary>Half the visible height at the end.</summary>
    public NodeParam zoom = new(BindingType.Float, 1);

    /// <summary>Seconds.</summary>
    public NodeParam time = new(BindingType.Float, 1);

    public override string WindowTitle => $"Camera Follow <color=white>{gameObjectParam}</color>";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCameraFollowNode(this);
}
