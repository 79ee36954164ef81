using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Returns the camera to where the player left the town. Where only the game had moved it, the town opens with the usual
/// view, in which no button covers a sign. Belongs on the camera.
/// </summary>
public sealed class CameraPositionRestorer : Component
{
    private const string cKeyX = "MapCameraX";
    private const string cKeyY = "MapCameraY";

    protected override void Started()
    {
        var saved = Runtime.Preferences;
        if (saved.Has(cKeyX) && saved.Has(cKeyY))
            Transform.Position = new Vector3(saved.GetFloat(cKeyX), saved.GetFloat(cKeyY), Transform.Position.Z);
    }

    protected override void Disabled()
    {
        var returning = GetComponent<MapCameraReturn>();
        var input = GetComponent<MapInput>();
        var place = returning != null ? returning.Position
            : input != null && input.IsMovedByGame ? input.FirstViewPlace
            : Transform.Position;
        Runtime.Preferences.SetFloat(cKeyX, place.X);
        Runtime.Preferences.SetFloat(cKeyY, place.Y);
    }
}
