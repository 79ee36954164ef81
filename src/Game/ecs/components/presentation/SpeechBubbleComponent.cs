using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class SpeechBubbleComponent : Cloneable, IComponent
{
    public int priority;
}
