using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Action that a screen waits for before it continues. The base class completes at once.</summary>
public class ExternalAction : Component
{
    public virtual void StartAction(Action? callback) => InvokeUtils.ProtectedInvoke(callback);
}
