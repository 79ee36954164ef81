/*
 * Holds the character, text id and lifetime of a speech bubble as parameters. The runtime node
 * reads them on activation, so bound values are resolved only then.
 */
namespace Marrowick.Game;

/// <summary>Shows a speech bubble for a character.</summary>
public sealed class CharacterSpeechBubbleNode : BaseNode
{
    public NodeParam character = new(BindingType.GameObject);
    public NodeParam locId = new(BindingType.String);

    /// <summary>Seconds.</summary>
    public NodeParam lifetime = new(BindingType.Float);

    public override string WindowTitle => $"{character} says {locId} for {lifetime} sec";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCharacterSpeechBubbleNode(this);
}
