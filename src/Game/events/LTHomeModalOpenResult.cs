namespace Marrowick.Game;

/// <summary>Result of a request to open the home screen of an event.</summary>
public enum LTHomeModalOpenResult
{
    Failed,

    /// <summary>The introduction to the event was shown instead.</summary>
    RedirectedToIntroModal,
    Opened,
}
