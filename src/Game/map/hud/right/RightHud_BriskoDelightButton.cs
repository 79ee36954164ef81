namespace Marrowick.Game;

/// <summary>Leads to the milestones of the brisko mode. There are none yet.</summary>
[Unbuilt("days")]
public sealed class RightHud_BriskoDelightButton : MapHudItemView
{
    public static bool ShouldShow() => false;
}
