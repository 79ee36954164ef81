namespace Marrowick.Game;

/// <summary>The tutorials. There are none yet.</summary>
public sealed partial class TutorialManager : ASingleton<TutorialManager>
{
    public readonly TutorialOverrideLevelFinishStatsSession m_LevelFinishStatsSession;

    public bool InTutorialMode => false;

    public bool AllowAndroidBackButton => true;
}
