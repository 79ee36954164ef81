namespace Marrowick.Game;

/// <summary>
/// An object on the device's side of the bridge: its methods by their names there. A class with static methods and a
/// native library with exported functions look the same.
/// </summary>
public sealed class DeviceObject : Dictionary<string, Func<object?[], object?>>, IDisposable
{
    public object? Call(string method, params object?[] arguments) => this[method](arguments);

    /// <summary>Releases the object: it cannot be called any more.</summary>
    public void Dispose() => Clear();
}
