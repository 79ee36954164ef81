using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What a screen waits for before it goes on. By itself that is nothing.</summary>
public class ExternalAction : Component
{
    public virtual void StartAction(Action? callback) => InvokeUtils.ProtectedInvoke(callback);
}
