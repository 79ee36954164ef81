using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Called only in a build configuration that does not exist.</summary>
public sealed class TestConditionalMessageCallbackStart : Component
{
    public static void LogError() => DebugUtils.LogError(
        "TestConditionalMessageCallbackStart.LogImpossible: Called although directive does not exist.");
}
