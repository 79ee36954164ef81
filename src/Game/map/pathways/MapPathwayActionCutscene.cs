using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A scene with whoever passes.</summary>
public sealed class MapPathwayActionCutscene : MapPathwayAction
{
    [Authored] internal MapCutsceneContainer cutscene = new();

    public override void DoAction(MapPathwayFollower mapPathwayFollower) =>
        PlayCutscene(cutscene, mapPathwayFollower);
}
