namespace Marrowick.Game;

/// <summary>Shows a speech bubble for an object, or at a free position.</summary>
public sealed class GenericSpeechBubbleNode : BaseNode
{
    public NodeParam root = new(BindingType.GameObject);

    /// <summary>Relative to the root, if there is one.</summary>
    public NodeParam position = new(BindingType.Vector2);
    public NodeParam locId = new(BindingType.String);

    /// <summary>Seconds.</summary>
    public NodeParam lifetime = new(BindingType.Float);

    public override string WindowTitle => $"SpeechBubble {locId} for {lifetime}s at "
        + (root.isLocalValue && root.localValue.gameObjectValue == null ? $"{position}" : $"{root} + {position}");

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeGenericSpeechBubbleNode(this);
}
