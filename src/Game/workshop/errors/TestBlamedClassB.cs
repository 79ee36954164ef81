using System.Runtime.CompilerServices;

namespace Marrowick.Game;

public sealed class TestBlamedClassB : TestBlamedClass
{
    /// <summary>The stack trace of the error begins here.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void TestLogErrorOmitsSelfFromStackTrace() => TestBlamelessClass.TestLogErrorOmitsSelfFromStackTrace();
}
