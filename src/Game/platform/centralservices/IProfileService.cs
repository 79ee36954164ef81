/*
 * Takes updates to values in the player's profile.
 */
namespace Marrowick.Game;

public interface IProfileService
{
    void UpdateValue(UpdateValueInput val);
}
