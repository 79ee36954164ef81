using System.Reflection;

namespace Marrowick.Server;

/// <summary>Function that answers a path.</summary>
internal sealed record FeatureCall(MethodInfo Method, bool NeedsSession)
{
    /// <summary>Returns the answer's record, or null for an answer without members.</summary>
    public object? Run(Turn turn, ApiRequest request) => Method.GetParameters() is [_, var parameters]
        ? Features.Invoke(Method, turn, request.Read(parameters.ParameterType))
        : Features.Invoke(Method, turn);
}
