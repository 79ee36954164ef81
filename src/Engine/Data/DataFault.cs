using System.Text.Json;

namespace Marrowick.Engine;

/// <summary>Logs errors in stored data: known kinds of damage in one line, others with a stack trace.</summary>
internal static class DataFault
{
    public static void Log(string what, Exception fault)
    {
        if (fault is IOException or InvalidDataException or UnauthorizedAccessException or JsonException)
            Engine.Log.Error($"{what}: {fault.Message}");
        else
            Engine.Log.Error(what, fault);
    }
}
