/*
 * Exposes a supplied stack text as its own StackTrace, which therefore stays the same whether or
 * not the exception is thrown.
 */
namespace Marrowick.Game;

/// <summary>Wraps a reported error for crash reporters.</summary>
public sealed class OrbanitException : Exception
{
    private readonly string m_CustomStackTrace = "";

    public OrbanitException() { }

    public OrbanitException(string source, string reason, string stackTraceString) : base(reason)
    {
        Source = source;
        m_CustomStackTrace = stackTraceString;
    }

    public override string StackTrace => m_CustomStackTrace;
}
