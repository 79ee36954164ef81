namespace Marrowick.Engine.Tests;

/// <summary>
/// Base class of tests with an engine of their own on simulated time. A logged error fails the test unless it was
/// expected.
/// </summary>
public abstract partial class EngineTest : IDisposable
{
    private readonly List<string> m_Errors = [];
    private readonly List<(string Part, bool IsRepeated)> m_Expected = [];

    protected EngineTest()
    {
        Log.OpenBook().Written += (level, text) =>
        {
            if (level == LogLevel.Error)
                m_Errors.Add(text);
        };
        Begin();
        Host = new EngineHost(Options());
    }

    protected EngineHost Host { get; }

    /// <summary>Expects an error with this text; the test fails without it.</summary>
    protected void ExpectError(string part) => m_Expected.Add((part, false));

    /// <summary>Expects one or more errors with this text.</summary>
    protected void ExpectErrors(string part) => m_Expected.Add((part, true));

    protected virtual HostOptions Options() => new();

    protected void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
            Host.Step();
    }

    /// <summary>Loads a scene and runs its first frame.</summary>
    protected Scene Load(SceneDefinition definition, SceneLoadMode mode = SceneLoadMode.Single)
    {
        var operation = Host.Scenes.Load(definition, mode);
        Step();
        Assert.True(operation.IsDone);
        return operation.Scene;
    }

    /// <summary>
    /// Asserts that frames allocate nothing. Measures several spans, since the runtime makes one-time allocations at
    /// any moment.
    /// </summary>
    protected void AssertQuietFrames()
    {
        Step(50);
        var least = long.MaxValue;
        for (var span = 0; span < 3 && least > 0; span++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Step(100);
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Assert.Equal(0, least);
    }

    /// <summary>Hook for set-up code of a test project.</summary>
    partial void Begin();

    public void Dispose()
    {
        Host.Dispose();
        GC.SuppressFinalize(this);
        foreach (var (part, isRepeated) in m_Expected)
        {
            var found = m_Errors.FindIndex(e => e.Contains(part, StringComparison.Ordinal));
            Assert.True(found >= 0, $"No error was logged that holds \"{part}\".");
            m_Errors.RemoveAt(found);
            if (isRepeated)
                m_Errors.RemoveAll(e => e.Contains(part, StringComparison.Ordinal));
        }
        Assert.True(m_Errors.Count == 0, string.Join('\n', m_Errors));
    }
}
