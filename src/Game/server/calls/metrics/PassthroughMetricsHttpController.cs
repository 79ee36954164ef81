/*
 * Wraps metrics values in a PassthroughMetricsRequest and submits it through the session, logging
 * exceptions instead of passing them to the caller.
 */
namespace Marrowick.Game;

/// <summary>Sends metrics events to the game server.</summary>
public sealed class PassthroughMetricsHttpController
{
    public void IssuePassthroughMetricsEventRequest(
        string st1,
        string st2,
        string st3,
        string n,
        string v,
        string l,
        IReadOnlyDictionary<string, object?>? parameters)
    {
        try
        {
            SessionManager.Instance.ApiRequest(new PassthroughMetricsRequest(st1, st2, st3, n, v, l, parameters));
        }
        catch (Exception fault)
        {
            // Reached when building or submitting the request throws; the repetition limit keeps
            // frequent events from flooding the log.
            DebugUtils.LogError(
                "Unhandled exception while attempting to issue a passthrough metrics event!",
                maxRepetitions: 1,
                forwardedException: fault);
        }
    }
}
