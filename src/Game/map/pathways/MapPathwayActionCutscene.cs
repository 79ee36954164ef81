using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays a cutscene with the passing follower.</summary>
public sealed class MapPathwayActionCutscene : MapPathwayAction
{
    [Authored] internal MapCutsceneContainer cutscene = new();

    public override void DoAction(MapPathwayFollower mapPathwayFollower) =>
        PlayCutscene(cutscene, mapPathwayFollower);
}
