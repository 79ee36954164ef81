namespace Marrowick.Engine;

/// <summary>Receives the player's typing, such as a text field.</summary>
public interface ITextTaker
{
    /// <summary>True for text input, which may open an on-screen keyboard; false for keys only.</summary>
    bool WantsText => true;

    /// <summary>Area on the screen where the text appears. The system places input aids beside it.</summary>
    Rect TypingArea => default;

    /// <summary>Returns false for a key that it has no use for; the game gets the press instead.</summary>
    bool WantsKey(Key key) => true;

    /// <summary>Receives text input, key presses with repeats, and key releases, in the order of typing.</summary>
    void TakeTyping(PlatformEvent typed);
}
