/*
 * Links a speaker, known by entity id, to the entity that displays its speech bubble.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class SpeechBubbleDisplayComponent : Cloneable, IComponent
{
    public GameEntity? display;
    public int speakerEntityId;
}
