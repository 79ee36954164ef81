using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class HideSpeechBubbleComponent : Cloneable, IComponent
{
    public ReactionType reactionType;
    public int speakerEntityId;
}
