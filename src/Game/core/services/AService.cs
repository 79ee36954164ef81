namespace Marrowick.Game;

/// <summary>A singleton with a tick. It starts and stops itself through <see cref="ServicesManager"/>.</summary>
public abstract class AService<T> : ASingleton<T>, IService where T : AService<T>, new()
{
    public abstract void ServiceUpdate();

    public virtual void ServiceStarted() { }

    public virtual void ServiceStopped() { }
}
