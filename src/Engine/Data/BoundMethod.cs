using System.Reflection;

namespace Marrowick.Engine;

/// <summary>A method found by name. Its exceptions are not wrapped.</summary>
internal sealed class BoundMethod(MethodInfo method)
{
    private readonly MethodInvoker m_Invoker = MethodInvoker.Create(method);

    public MethodInfo Method { get; } = method;

    public void Invoke(object target, params ReadOnlySpan<object?> arguments)
    {
        if (arguments.Length == 0)
            m_Invoker.Invoke(target);
        else
            m_Invoker.Invoke(target, arguments[0]);
    }
}
