namespace Marrowick.Game;

/// <summary>What has become of a wish to see the home screen of an event.</summary>
public enum LTHomeModalOpenResult
{
    Failed,

    /// <summary>The player is told about the event first.</summary>
    RedirectedToIntroModal,
    Opened,
}
