/*
 * Ranks a speech bubble by an integer priority, zero unless set.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class SpeechBubbleComponent : Cloneable, IComponent
{
    public int priority;
}
