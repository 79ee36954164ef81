using System.Runtime.ExceptionServices;

namespace Marrowick.Entities;

/// <summary>Collects exceptions of work that must be completed, to rethrow them afterwards.</summary>
internal struct Failures
{
    private List<Exception>? m_Errors;

    public void Add(Exception error) => (m_Errors ??= []).Add(error);

    /// <summary>
    /// Rethrows a single exception as it was, and several as an <see cref="AggregateException"/>. Does nothing without
    /// any.
    /// </summary>
    public readonly void Throw()
    {
        if (m_Errors is null) return;
        if (m_Errors is [var single]) ExceptionDispatchInfo.Throw(single);
        throw new AggregateException(m_Errors);
    }
}
