namespace Marrowick.Game;

/// <summary>The tutorials. There are none yet.</summary>
public sealed partial class TutorialManager : ASingleton<TutorialManager>
{
    public bool AllowAndroidBackButton => true;
}
