using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Tutorials about the regatta.</remarks>
internal static partial class Lessons
{
    /// <summary>Leads from the town into the boathouse. Between two regattas the tutorial is postponed.</summary>
    private static Lesson Regatta() => new Lesson("kMapEvent")
        .Do(TutorialStepType.EventStatusLogicBranch,
            ["templateType=nip", "eventTimeTenses=Present", "onTrue=on", "onFalse=off"])
        .Here("off").Do(TutorialStepType.AbortTutorial)
        .Here("on").Free()
        .Do(TutorialStepType.MoveMapCamera, ["panPosition=8.8,-0.6,0"])
        .Point("Boathouse", above: 0.9f).Await(TutorialActionType.PushScene, ScenePaths.kNIPEventHomeModal.name!)
        .Finish();
}
