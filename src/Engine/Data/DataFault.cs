using System.Text.Json;

namespace Marrowick.Engine;

/// <summary>
/// Reports what went wrong with stored data: damage in one line, anything else with the place in the code.
/// </summary>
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
