/*
 * Gets the remaining seconds whenever a connected IMGTimeUpdater raises UpdateTimer.
 */
namespace Marrowick.Game;

public interface IMGTimeReceiver
{
    void UpdateTimerUI(float seconds);
}
