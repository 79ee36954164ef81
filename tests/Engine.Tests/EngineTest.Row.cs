namespace Marrowick.Engine.Tests;

public abstract partial class EngineTest
{
    /// <summary>Compares what the recorders have written since the last call.</summary>
    protected static void AssertRow(string expected)
    {
        var row = string.Join(' ', Recorder.Row);
        Recorder.Row.Clear();
        Assert.Equal(expected, row);
    }

    partial void Begin() => Recorder.Row.Clear();
}
