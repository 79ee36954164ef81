/*
 * Names the phases of a CameraShakeInstance, which runs through them in the order FadingIn,
 * Sustained, FadingOut, Inactive.
 */
namespace Marrowick.Game;

public enum CameraShakeState
{
    FadingIn,
    FadingOut,
    Sustained,
    Inactive,
}
