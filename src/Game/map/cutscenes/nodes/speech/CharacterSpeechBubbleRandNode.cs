/*
 * Holds a character, several text ids and a fixed lifetime for a speech bubble. The runtime node
 * draws one of the ids at each activation.
 */
using System.Globalization;

namespace Marrowick.Game;

/// <summary>Shows a random one of several speech bubbles for a character.</summary>
public sealed class CharacterSpeechBubbleRandNode : BaseNode
{
    public NodeParam character = new(BindingType.GameObject);
    public string[] locIds = [""];

    /// <summary>Seconds.</summary>
    public float lifetime;

    public override string WindowTitle
    {
        get
        {
            // Three ids that begin with "hello" give "hello [+2]"; an empty array or an empty
            // first id gives "[]".
            var first = locIds is [{ Length: > 0 } text, ..] ? text : "[]";
            var more = locIds.Length > 1 ? $" [+{locIds.Length - 1}]" : "";
            return string.Create(
                CultureInfo.InvariantCulture, $"{character} says <color=white>{first}{more}</color> for {lifetime} sec");
        }
    }

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCharacterSpeechBubbleRandNode(this);
}
