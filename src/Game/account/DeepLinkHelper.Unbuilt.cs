namespace Marrowick.Game;

/// <remarks>Ways to screens that are still to be built. They lead nowhere, and say so.</remarks>
public static partial class DeepLinkHelper
{
    [Unbuilt("accounts")]
    public static void NavigateFromMapToInviterScreen(Action<bool>? onNavigationCompleted = null) =>
        Refuse(onNavigationCompleted);

    private static void Refuse(Action<bool>? onNavigationCompleted) =>
        InvokeUtils.ProtectedInvoke(onNavigationCompleted, false);
}
