using Marrowick.Game;

namespace Pellidor;

/// <summary>Ticks operations until they are done, then reports them.</summary>
public sealed class AsyncOperator<T>(Action<T> operationFinished) where T : AAsyncOperation
{
    private readonly List<T> m_Operations = [];

    public int NumActiveOperations => m_Operations.Count;

    public void AddOperation(T operation) => m_Operations.Add(operation);

    /// <summary>Ticks the newest first. Operations added meanwhile wait for the next tick.</summary>
    public void TickUpdate()
    {
        for (var i = m_Operations.Count - 1; i >= 0; i--)
        {
            var operation = m_Operations[i];
            operation.TickUpdate();
            if (!operation.IsDone)
                continue;
            m_Operations.RemoveAt(i);
            InvokeUtils.ProtectedInvoke(operationFinished, operation);
            if (operation.WasAborted)
                InvokeUtils.ProtectedInvoke(operation.Aborted);
            operation.Shutdown();
        }
    }
}
