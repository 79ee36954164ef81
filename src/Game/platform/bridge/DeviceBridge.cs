using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Access to device modules, which are created by class name. Here they run inside the game's process. They respond
/// with messages to the scene object that has their component.
/// </summary>
public sealed class DeviceBridge
{
    private const int MaxLocalFrames = 64;

    private readonly SceneList m_Scenes = Runtime.Scenes;
    private int m_LocalFrames;

    public static DeviceBridge Instance => GameState.Of<DeviceBridge>();

    /// <summary>Factory for each class. Native libraries are listed by name.</summary>
    public Dictionary<string, Func<DeviceObject>> Classes { get; } = new()
    {
        [AndroidVeskaAnalytics.FactoryClass] = LocalAnalytics.MakeFactory,
        [AndroidVeskaAnalytics.UtilityClass] = LocalAnalytics.MakeUtility,
        [AndroidAdvertising.FactoryClass] = LocalAds.MakeFactory,
        [AndroidAdvertising.UtilityClass] = LocalAds.MakeUtility,
        [AndroidAdvertising.Library] = LocalAds.MakeLibrary,
        [AndroidAppTracking.FactoryClass] = LocalAppTracking.MakeFactory,
        [AndroidAppTracking.UtilityClass] = LocalAppTracking.MakeUtility,
        [AndroidMarketing.FactoryClass] = LocalMarketing.MakeFactory,
        [AndroidMarketing.UtilityClass] = LocalMarketing.MakeUtility,
        [NativeVeskaCentralServices.DLLImportName] = LocalCentralServices.MakeLibrary,
        [AndroidCustomerSupport.FactoryClass] = LocalSupport.MakeFactory,
        [AndroidCustomerSupport.UtilityClass] = LocalSupport.MakeUtility,
    };

    public DeviceObject Create(string className) => Classes[className]();

    /// <summary>
    /// Called by device modules, from any thread. In a later frame, calls the method on each component of the object
    /// that has it. Parse errors are logged.
    /// </summary>
    public void SendMessage(string objectName, string method, string json) =>
        m_Scenes.SendMessage(objectName, method, json);

    /// <returns>0, or an error code when too many frames are open.</returns>
    internal int PushLocalFrame()
    {
        if (m_LocalFrames == MaxLocalFrames)
            return -1;
        m_LocalFrames++;
        return 0;
    }

    internal void PopLocalFrame() => m_LocalFrames--;
}
