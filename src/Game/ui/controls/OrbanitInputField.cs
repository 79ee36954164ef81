/*
 * Configures a text field when it starts, depending on whether the device reports a ChromeOS
 * system feature. Started reads IsRunningOnChromeOS, which calls AskDevice through the device
 * bridge on first use and keeps the answer in the shared Device state for later fields.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Standard input field of all screens. On ChromeOS it accepts any text, and Enter submits it.</summary>
public class OrbanitInputField : InputField
{
    private const string PlayerClass = "EnginePlayer";
    private const string ChromeFeature = "org.chromium.arc.device_management";

    /// <summary>Queried once. False when the device cannot be queried.</summary>
    public static bool IsRunningOnChromeOS => GameState.Of<Device>().isChromebook ??= AskDevice();

    protected override void Started()
    {
        if (IsRunningOnChromeOS)
            (Content, LineType) = (InputContent.Standard, InputLineType.MultiLineSubmit);
        base.Started();
    }

    private static bool AskDevice()
    {
        try
        {
            // Without this class there is no activity to ask, so the answer is false before any
            // object is created.
            if (!DeviceBridge.Instance.Classes.ContainsKey(PlayerClass))
                return false;
            var context = (DeviceObject)GetCurrentActivity().Call("getApplicationContext")!;
            var packages = (DeviceObject)context.Call("getPackageManager")!;
            if (packages.Call("hasSystemFeature", ChromeFeature) is not true)
                return false;
            Log.Debug("Device is a Chromebook");
            return true;
        }
        catch (Exception)
        {
            return false;
        }
    }

    private static DeviceObject GetCurrentActivity() =>
        (DeviceObject)DeviceBridge.Instance.Create(PlayerClass).Call("currentActivity")!;

    private sealed class Device
    {
        /// <summary>
        /// Null only until the first query; a failed one stores false and is not retried.
        /// </summary>
        public bool? isChromebook;
    }
}
