namespace Marrowick.Game;

/// <summary>Singleton that is ticked by <see cref="ServicesManager"/> while it exists.</summary>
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
