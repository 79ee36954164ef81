namespace Marrowick.Engine;

/// <summary>Whoever the player is typing for. It has the keyboard for itself, Escape included.</summary>
public interface ITextTaker
{
    /// <summary>It wants texts, not only keys; a keyboard on the screen may come up then.</summary>
    bool WantsText => true;

    /// <summary>Where on the picture the text comes out. What helps with the typing is shown beside it.</summary>
    Rect TypingArea => default;

    /// <summary>A text, a key that goes down or repeats, or a key that goes up; in the order of typing.</summary>
    void TakeTyping(PlatformEvent typed);
}
