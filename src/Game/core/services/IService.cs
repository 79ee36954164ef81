namespace Marrowick.Game;

/// <summary>What <see cref="ServicesManager"/> ticks.</summary>
public interface IService
{
    void ServiceUpdate();

    void ServiceStarted();

    void ServiceStopped();
}
