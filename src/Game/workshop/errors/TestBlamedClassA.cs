using System.Runtime.CompilerServices;

namespace Marrowick.Game;

public sealed class TestBlamedClassA : TestBlamedClass
{
    /// <summary>Appears at the top of the error's stack trace.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void TestLogErrorOmitsSelfFromStackTrace() => TestBlamelessClass.TestLogErrorOmitsSelfFromStackTrace();
}
