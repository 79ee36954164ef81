/*
 * Starts the inherited flash animation at each tap, wherever it lands.
 */
using System.Numerics;

namespace Marrowick.Game;

public sealed class PlayFlashAnimOnTap : PeriodicFlashAnim, ITapListener
{
    public void Tapped(Vector2 position) => PlayAnimation();
}
