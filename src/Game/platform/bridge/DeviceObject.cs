namespace Marrowick.Game;

/// <summary>An object on the device's side of the bridge: its methods by their names there.</summary>
public sealed class DeviceObject : Dictionary<string, Func<object?[], object?>>
{
    public object? Call(string method, params object?[] arguments) => this[method](arguments);
}
