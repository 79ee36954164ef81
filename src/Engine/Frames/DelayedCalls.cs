namespace Marrowick.Engine;

/// <summary>Methods to be called by name after scaled seconds. They outlast inactivity, not the component.</summary>
internal sealed class DelayedCalls(Clock clock)
{
    /// <summary>Earliest first, equal ones in order of request.</summary>
    private readonly List<Call> m_Calls = [];
    private readonly Predicate<Call> m_IsDue = call => clock.IsDue(call.Due) && call.AskedInFrame < clock.FrameNumber;

    public void Add(Component target, string method, float seconds)
    {
        if (MethodTable.Find(target.GetType(), method, []) is not { } found)
        {
            Log.Error($"{target} has no method {method} without arguments to be called later.");
            return;
        }
        var due = clock.GameTime + seconds;
        var place = m_Calls.FindLastIndex(c => c.Due <= due) + 1;
        m_Calls.Insert(place, new Call(target, found, due, clock.FrameNumber));
    }

    public void Cancel(Component target, string? method) =>
        m_Calls.RemoveAll(c => ReferenceEquals(c.Target, target) && (method is null || c.Method.Method.Name == method));

    /// <summary>Runs what is due; a call never comes in the frame that asked for it.</summary>
    public void Run()
    {
        m_Calls.RemoveAll(static c => c.Target.IsGone);
        // A call can add and cancel others, so each one is looked for anew.
        while (m_Calls.FindIndex(m_IsDue) is >= 0 and var next)
        {
            var call = m_Calls[next];
            m_Calls.RemoveAt(next);
            Guard.Run(call, static c => c.Method.Invoke(c.Target));
        }
    }

    private sealed record Call(Component Target, BoundMethod Method, double Due, int AskedInFrame)
    {
        public override string ToString() => $"{Target}: {Method.Method.Name}";
    }
}
