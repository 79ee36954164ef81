namespace Marrowick.Engine;

/// <summary>
/// Methods to be called by name after scaled seconds. Calls survive while their component is inactive, but not its
/// destruction.
/// </summary>
internal sealed class DelayedCalls(Clock clock)
{
    /// <summary>Sorted by due time, equal ones in order of request.</summary>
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

    /// <summary>Runs the calls that are due, but none that was requested in this frame.</summary>
    public void Run()
    {
        m_Calls.RemoveAll(static c => c.Target.IsGone);
        // Searches anew each time, since a call can add or cancel others and destroy their targets.
        while (m_Calls.FindIndex(m_IsDue) is >= 0 and var next)
        {
            var call = m_Calls[next];
            m_Calls.RemoveAt(next);
            if (!call.Target.IsGone)
                Guard.Run(call, static c => c.Method.Invoke(c.Target));
        }
    }

    private sealed record Call(Component Target, BoundMethod Method, double Due, int AskedInFrame)
    {
        public override string ToString() => $"{Target}: {Method.Method.Name}";
    }
}
