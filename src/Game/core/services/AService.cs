namespace Marrowick.Game;

/// <summary>A singleton with a tick. It starts through <see cref="ServicesManager"/> and stops with its end.</summary>
public abstract class AService<T> : ASingleton<T>, IService where T : AService<T>, new()
{
    public abstract void ServiceUpdate();

    public virtual void ServiceStarted() { }

    public virtual void ServiceStopped() { }

    public override void Destroy()
    {
        ServicesManager.InstanceOrNull?.StopService(this);
        base.Destroy();
    }
}
