using System.Runtime.CompilerServices;

namespace Marrowick.Game;

public sealed class TestBlamedClassB : TestBlamedClass
{
    /// <summary>Appears at the top of the error's stack trace.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void TestLogErrorOmitsSelfFromStackTrace() => TestBlamelessClass.TestLogErrorOmitsSelfFromStackTrace();
}
