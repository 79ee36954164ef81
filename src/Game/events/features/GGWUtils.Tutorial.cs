namespace Marrowick.Game;

public static partial class GGWUtils
{
    /// <summary>Lets the tutorial about the wheel come up in town, after all else that waits there.</summary>
    [Unbuilt("events")]
    public static void TriggerTutorial() { }
}
