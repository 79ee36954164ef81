using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays a sound.</summary>
public sealed class MapPathwayActionAudio : MapPathwayAction
{
    /// <summary>True to play the sound from the follower instead of the action's position.</summary>
    [Authored] internal bool attachToPathwayFollower;

    [Authored] internal string fmodEventRef = "";

    public override void DoAction(MapPathwayFollower mapPathwayFollower)
    {
        if (fmodEventRef.Length > 0)
            AudioManager.Instance.PlaySound(
                fmodEventRef, obj: attachToPathwayFollower ? mapPathwayFollower.SceneObject : SceneObject);
    }
}
