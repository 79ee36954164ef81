namespace Marrowick.Engine;

/// <summary>Methods to be called by name after scaled seconds. They outlast inactivity, not the component.</summary>
internal sealed class DelayedCalls(Clock clock)
{
    private readonly List<Call> m_Calls = [];

    public void Add(Component target, string method, float seconds)
    {
        if (MethodTable.Find(target.GetType(), method, []) is { } found)
            m_Calls.Add(new Call(target, method, found, clock.GameTime + seconds, clock.FrameNumber));
        else
            Log.Error($"{target} has no method {method} without arguments to be called later.");
    }

    public void Cancel(Component target, string? method) =>
        m_Calls.RemoveAll(c => ReferenceEquals(c.Target, target) && (method is null || c.Name == method));

    /// <summary>Runs what is due, earliest first; a call never comes in the frame that asked for it.</summary>
    public void Run()
    {
        if (m_Calls.Count == 0)
            return;
        m_Calls.RemoveAll(static c => c.Target.IsGone);
        var due = m_Calls.Where(c => c.Due <= clock.GameTime + 1e-6 && c.AskedInFrame < clock.FrameNumber)
            .OrderBy(c => c.Due).ToList();
        foreach (var call in due)
        {
            if (m_Calls.Remove(call) && !call.Target.IsGone)
                Guard.Run(call.Target, target => call.Method.Invoke(target, []));
        }
    }

    private sealed record Call(Component Target, string Name, BoundMethod Method, double Due, int AskedInFrame);
}
