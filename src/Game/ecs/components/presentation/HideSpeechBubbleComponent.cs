using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class HideSpeechBubbleComponent : Cloneable, IComponent
{
    public ReactionType reactionType;
    public int speakerEntityId;

    /// <summary>The only remark to hide; empty for any.</summary>
    public string reactionId = "";
}
