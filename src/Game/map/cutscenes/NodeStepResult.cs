namespace Marrowick.Game;

public enum NodeStepResult
{
    /// <summary>It goes on in the next frame.</summary>
    Busy,
    Done,

    /// <summary>The whole scene ends now.</summary>
    RequestScriptAbort,
}
