/*
 * Stores the anchor a speech bubble is laid out from; unset, it reads as TOP.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class SpeechBubbleAnchorComponent : Cloneable, IComponent
{
    public SpeechBubbleAnchor layoutPosition;
}
