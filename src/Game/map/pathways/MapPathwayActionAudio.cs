using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A sound.</summary>
public sealed class MapPathwayActionAudio : MapPathwayAction
{
    /// <summary>It is heard from whoever passes, not from the place.</summary>
    [Authored] internal bool attachToPathwayFollower;

    [Authored] internal string fmodEventRef = "";

    public override void DoAction(MapPathwayFollower mapPathwayFollower)
    {
        if (fmodEventRef.Length > 0)
            AudioManager.Instance.PlaySound(
                fmodEventRef, obj: attachToPathwayFollower ? mapPathwayFollower.SceneObject : SceneObject);
    }
}
