using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a message of the server.</summary>
[Unbuilt("days")]
public sealed class GenericSystemModal : Component
{
    /// <param name="onComplete">Whether it is shown.</param>
    /// <param name="callDismissAPI">The server wants to know when the player has closed it.</param>
    public static void Show(SystemModal? record, Action<bool>? onComplete, bool callDismissAPI) =>
        InvokeUtils.ProtectedInvoke(onComplete, false);
}
