/*
 * Describes a remark by its speaker, configuration and replacement strings; an unset reactionType
 * reads as Pimsy, the enum's zero value.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class SpeechBubbleReactionComponent : Cloneable, IComponent
{
    public ReactionType reactionType;
    public SpeechBubbleConfig? config;
    public int speakerEntityId;
    public string[] stringReplacements = [];
    public string layoutAnimSuffix = "";
}
