using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Only a build that nobody makes calls this.</summary>
public sealed class TestConditionalMessageCallbackAwake : Component
{
    public static void LogError() => DebugUtils.LogError(
        "TestConditionalMessageCallbackAwake.LogImpossible: Called although directive does not exist.");
}
