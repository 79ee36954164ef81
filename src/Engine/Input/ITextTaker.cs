namespace Marrowick.Engine;

/// <summary>Whoever the player is typing for. It has the keyboard for itself, Escape included.</summary>
public interface ITextTaker
{
    /// <summary>A text, a key that goes down or repeats, or a key that goes up; in the order of typing.</summary>
    void TakeTyping(PlatformEvent typed);
}
