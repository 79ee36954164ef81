namespace Marrowick.Game;

/// <summary>Object that <see cref="ServicesManager"/> ticks.</summary>
public interface IService
{
    void ServiceUpdate();

    void ServiceStarted();

    void ServiceStopped();
}
