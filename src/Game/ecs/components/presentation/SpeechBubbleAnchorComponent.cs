using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class SpeechBubbleAnchorComponent : Cloneable, IComponent
{
    public SpeechBubbleAnchor layoutPosition;
}
