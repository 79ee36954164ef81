using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Debug log for sounds. Developers set its level on their machine.</summary>
public static class AudioLogger
{
    private static readonly Colour s_EventRefColor = new(1, 1, 0.8f);
    private static readonly Colour s_BankRefColor = new(0, 1, 0.8f);
    private static readonly Colour s_ParameterRefColor = new(1, 0, 0.8f);

    public static bool LogsEnabled => Level > 0;

    /// <summary>Adds each start and stop, with the caller, to the log.</summary>
    public static bool LogsPlusStartSoundEnabled => Level > 1;

    public static bool DetailedLogsEnabled => Level > 2;

    private static int Level => LocalDevSettingsController.Instance.GetAudioLoggingLevel();

    /// <param name="skipFrames">Number of stack frames to skip when determining the caller.</param>
    public static void Log(string message, int skipFrames = 0)
    {
        if (LogsEnabled)
            Engine.Log.Debug(LogsPlusStartSoundEnabled ? $"{message}\n{new StackTrace(skipFrames + 1)}" : message);
    }

    public static string ColorEventRef(string text) => DebugUtils.ColorText(s_EventRefColor, text);

    public static string ColorBankRef(string text) => DebugUtils.ColorText(s_BankRefColor, text);

    public static string ColorParameterRef(string text) => DebugUtils.ColorText(s_ParameterRefColor, text);

    public static string ColorParameterRef(float value) =>
        ColorParameterRef(value.ToString(CultureInfo.InvariantCulture));

    public static void LogCurrentlyLoadedBanks()
    {
        if (!LogsPlusStartSoundEnabled || !AudioConfigManager.Instance.IsConfigLoaded())
            return;
        var loaded = AudioConfigManager.Instance.GetAudioBanks()
            .Where(bank => AudioBankUtils.Instance.IsBankLoaded(bank.bankName))
            .Select(bank => $"[{ColorBankRef(bank.bankName)}] ");
        Log($"AudioBankUtils: CURRENTLY LOADED AUDIO BANKS: {string.Concat(loaded)}", skipFrames: 1);
    }

    /// <param name="table">Sounds that are playing.</param>
    public static void LogEventDictionary(IReadOnlyCollection<AudioEventInstance> table)
    {
        if (!DetailedLogsEnabled)
            return;
        var entries = table.Select(sound =>
            $"\n[{ColorEventRef(sound.EventName[(sound.EventName.LastIndexOf('/') + 1)..])}]"
            + $"[{RuntimeHelpers.GetHashCode(sound):X}]");
        Log(
            "AudioEventInstanceDictionary - COUNT: " + (table.Count == 0
                ? "No audio events currently in dictionary."
                : $"{ColorParameterRef(table.Count)} (Click to see all){string.Concat(entries)}"),
            skipFrames: 1);
    }

    public static void LogDistanceProperties(SoundInstance handle, string eventName)
    {
        if (DetailedLogsEnabled)
            Log(
                $"Distance properties for event [{ColorEventRef(eventName)}] are set to "
                + $"MIN: [{ColorParameterRef(handle.MinDistance)}] - MAX: [{ColorParameterRef(handle.MaxDistance)}]",
                skipFrames: 1);
    }

    public static void LogMusicParameters(MusicStateInfo info)
    {
        if (!DetailedLogsEnabled || info.parameters.Length == 0)
            return;
        var parameters = info.parameters.Where(parameter => parameter.name.Length > 0)
            .Select(parameter => $"[{parameter.name}:{ColorParameterRef(parameter.value)}]| ");
        Log(
            $"Setting music event params |{string.Concat(parameters)}"
            + $"for music event [{ColorEventRef(MusicManager.Instance.CurrentMusicEventName)}]",
            skipFrames: 1);
    }
}
