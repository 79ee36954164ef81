/*
 * Holds the character and side for a turn that the runtime node carries out.
 */
namespace Marrowick.Game;

/// <summary>Turns a character to one side.</summary>
public sealed class CharacterFaceDirectionNode : BaseNode
{
    public NodeParam character = new(BindingType.GameObject);
    public NodeParam faceLeft = new(BindingType.Bool, false);

    /// <summary>
    /// A bound side is not known until the cutscene runs, so the title shows the binding instead.
    /// </summary>
    public override string WindowTitle => $"{character} faces " + (faceLeft.isBoundValue
        ? $"faceLeft:{faceLeft}"
        : $"<color=white>{(faceLeft.localValue.boolValue ? "left" : "right")}</color>");

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCharacterFaceDirectionNode(this);
}
