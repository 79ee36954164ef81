namespace Marrowick.Game;

/// <summary>
/// Object of a device module, with its methods by name. Also represents static classes and native libraries.
/// </summary>
public sealed class DeviceObject : Dictionary<string, Func<object?[], object?>>, IDisposable
{
    public object? Call(string method, params object?[] arguments) => this[method](arguments);

    /// <summary>Releases the object, which can no longer be called.</summary>
    public void Dispose() => Clear();
}
