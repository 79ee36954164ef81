namespace Marrowick.Game;

public enum NodeStepResult
{
    /// <summary>Continues in the next frame.</summary>
    Busy,
    Done,

    /// <summary>Ends the whole cutscene.</summary>
    RequestScriptAbort,
}
