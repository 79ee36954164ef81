namespace Marrowick.Game;

/// <summary>Logs an error for which its caller is to blame.</summary>
public static class TestBlamelessClass
{
    public static readonly Type[] s_OmitClassesFromStackTrace = [typeof(TestBlamelessClass)];

    public static void TestLogErrorOmitsSelfFromStackTrace() => DebugUtils.LogError(
        "TestLogErrorOmitsSelfFromStackTrace: In stack trace, expect to see caller. "
        + "and not this class: TestBlamelessClass.",
        omitClassesFromStackTrace: s_OmitClassesFromStackTrace);
}
