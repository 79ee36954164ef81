/*
 * Logs an error while passing its own type as one to omit, so that the calling TestBlamedClassA or
 * TestBlamedClassB heads the stack trace.
 */
namespace Marrowick.Game;

/// <summary>Logs an error that is attributed to the caller.</summary>
public static class TestBlamelessClass
{
    public static readonly Type[] s_OmitClassesFromStackTrace = [typeof(TestBlamelessClass)];

    public static void TestLogErrorOmitsSelfFromStackTrace() => DebugUtils.LogError(
        "TestLogErrorOmitsSelfFromStackTrace: In stack trace, expect to see caller. "
        + "and not this class: TestBlamelessClass.",
        omitClassesFromStackTrace: s_OmitClassesFromStackTrace);
}
