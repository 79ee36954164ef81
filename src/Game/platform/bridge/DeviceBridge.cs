using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// The way to the modules of the device, whose objects are made by class name. On this machine they run in the game's
/// own process. They answer with messages to the scene object that carries their front.
/// </summary>
public sealed class DeviceBridge
{
    private const int MaxLocalFrames = 64;

    private readonly SceneList m_Scenes = Runtime.Scenes;
    private int m_LocalFrames;

    public static DeviceBridge Instance => GameState.Of<DeviceBridge>();

    /// <summary>How an object of each class comes to be; native libraries are listed by their names.</summary>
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
    /// For the device's side, from any thread: in a later frame, calls the method of that name on each front of the
    /// object that has it. When a front cannot read the text, this is logged and the game goes on.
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
