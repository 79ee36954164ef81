using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Only a build that nobody makes calls this.</summary>
public sealed class TestConditionalMessageCallbackStart : Component
{
    public static void LogError() => DebugUtils.LogError(
        "TestConditionalMessageCallbackStart.LogImpossible: Called although directive does not exist.");
}
