namespace Marrowick.Game;

/// <summary>A reported error in the form that crash reporters take.</summary>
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
