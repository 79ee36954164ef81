namespace Marrowick.Game;

/// <summary>Leads to the small games. There are none yet.</summary>
[Unbuilt("arcade")]
public sealed class RightHud_MinigameButton : MapHudItemView
{
    public static bool ShouldShow() => false;
}
