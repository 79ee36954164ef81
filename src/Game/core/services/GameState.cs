using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Replacement for static state: one instance of each class per running engine, created on first use. Main thread only.
/// </summary>
public sealed class GameState
{
    private static int s_LastSlot = -1;

    [ThreadStatic]
    private static GameState? s_Current;

    private readonly EngineHost m_Host;
    private object?[] m_Values = new object?[64];

    private GameState(EngineHost host) => m_Host = host;

    public static T Of<T>() where T : class, new()
    {
        var host = Runtime.Host;
        var state = s_Current;
        if (state is null || !ReferenceEquals(state.m_Host, host))
            s_Current = state = new GameState(host);
        var slot = Slot<T>.Number;
        return slot < state.m_Values.Length && state.m_Values[slot] is T found ? found : state.Make<T>(slot);
    }

    private T Make<T>(int slot) where T : class, new()
    {
        // Create the instance first: its constructor may ask for others.
        var made = new T();
        if (slot >= m_Values.Length)
            Array.Resize(ref m_Values, Math.Max(slot + 1, m_Values.Length * 2));
        m_Values[slot] = made;
        return made;
    }

    private static class Slot<T>
    {
        public static readonly int Number = Interlocked.Increment(ref s_LastSlot);
    }
}
