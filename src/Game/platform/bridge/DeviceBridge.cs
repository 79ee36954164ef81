namespace Marrowick.Game;

/// <summary>
/// The way to the modules of the device, whose objects are made by class name. On this machine they run in the game's
/// own process. They answer with messages to the scene object that carries their front.
/// </summary>
public sealed class DeviceBridge
{
    public static DeviceBridge Instance => GameState.Of<DeviceBridge>();

    /// <summary>How an object of each class comes to be.</summary>
    public Dictionary<string, Func<DeviceObject>> Classes { get; } = new()
    {
        [AndroidVeskaAnalytics.FactoryClass] = LocalAnalytics.MakeFactory,
        [AndroidVeskaAnalytics.UtilityClass] = LocalAnalytics.MakeUtility,
    };

    public DeviceObject Create(string className) => Classes[className]();
}
