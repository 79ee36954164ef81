namespace Marrowick.Game;

/// <summary>Leads to the levels of an episode. None runs yet.</summary>
[Unbuilt("days")]
public sealed class LeftHud_EpisodeLevelsButton : MapHudItemView
{
    public static bool ShouldShow(DateTime now) => false;
}
