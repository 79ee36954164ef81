using System.Runtime.ExceptionServices;

namespace Marrowick.Entities;

/// <summary>Gathers the errors of work that must come to its end, for the caller to hear of afterwards.</summary>
internal struct Failures
{
    private List<Exception>? m_Errors;

    public void Add(Exception error) => (m_Errors ??= []).Add(error);

    /// <summary>Throws the error as it was, or several as one. Does nothing if there is none.</summary>
    public readonly void Throw()
    {
        if (m_Errors is null) return;
        if (m_Errors is [var single]) ExceptionDispatchInfo.Throw(single);
        throw new AggregateException(m_Errors);
    }
}
