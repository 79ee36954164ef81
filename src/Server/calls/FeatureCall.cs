using System.Reflection;

namespace Marrowick.Server;

/// <summary>What answers one path.</summary>
internal sealed record FeatureCall(MethodInfo Method, bool NeedsSession)
{
    /// <summary>Answers a record, or null for a plain success.</summary>
    public object? Run(Turn turn, ApiRequest request) => Method.GetParameters() is [_, var parameters]
        ? Features.Invoke(Method, turn, request.Read(parameters.ParameterType))
        : Features.Invoke(Method, turn);
}
