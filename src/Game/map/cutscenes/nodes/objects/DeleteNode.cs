/*
 * Holds the object to destroy and the delay before that for the RuntimeDeleteNode it creates.
 */
namespace Marrowick.Game;

/// <summary>Destroys an object.</summary>
public sealed class DeleteNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);

    /// <summary>Seconds. The cutscene continues meanwhile.</summary>
    public NodeParam destroyDelayParam = new(BindingType.Float);

    /// <summary>
    /// Omits the delay only for a local value of 0 or less; one without a local value is shown.
    /// </summary>
    public override string WindowTitle => $"Delete {gameObjectParam}"
        + (destroyDelayParam.isLocalValue && destroyDelayParam.localValue.floatValue <= 0
            ? ""
            : $" after {destroyDelayParam} sec");

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeDeleteNode(this);
}
