/*
 * Clears the way to town, then hands the callback to the VIP intro, or reports false if town is
 * not reached.
 */
namespace Marrowick.Game;

public static partial class DeepLinkHelper
{
    public static void NavigateToVIPLevelIntroAndRemovePopups(Action<bool>? onNavigationCompleted = null) =>
        NavigateToMapAndRemovePopups(isOnMap =>
        {
            if (isOnMap)
                VIPLevelIntro.Open(onNavigationCompleted);
            else
                InvokeUtils.ProtectedInvoke(onNavigationCompleted, false);
        });
}
