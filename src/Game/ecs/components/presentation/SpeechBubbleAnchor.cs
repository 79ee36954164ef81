/*
 * Lists the anchors of a speech bubble; TOP is zero and so the default of an unset field.
 */
namespace Marrowick.Game;

public enum SpeechBubbleAnchor
{
    TOP,
    BOTTOM,
    MIDDLE,
}
