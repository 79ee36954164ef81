/*
 * Gets the remaining lives whenever a connected IMGLifeUpdater raises UpdateLife.
 */
namespace Marrowick.Game;

public interface IMGLifeReceiver
{
    void UpdateLifeCountText(int lifes);
}
