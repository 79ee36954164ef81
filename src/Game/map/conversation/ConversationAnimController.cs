/*
 * Lets callers mirror a speaker and play its animations without knowing how the figure is
 * animated.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Animates a speaker.</summary>
public abstract class ConversationAnimController : Component
{
    public abstract void SetHorizontallyFlipped(bool flipped);

    public abstract void PlayAnimList(ConversationAnimList animList);
}
