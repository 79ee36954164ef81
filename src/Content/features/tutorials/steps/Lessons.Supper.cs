using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>About the supper club.</remarks>
internal static partial class Lessons
{
    /// <summary>The house opens with it.</summary>
    private static Lesson SupperClub() => new Lesson("kOdalieVaultEvent")
        .Do(TutorialStepType.WaitForDelay, ["delay=0.5"])
        .Say()
        .Free()
        .Do(TutorialStepType.InvokeGameEvent, ["eventType=VVETutorialCompleted"])
        .Finish();
}
