namespace Marrowick.Game;

/// <summary>Leads to a reward that comes in daily parts. There is none yet.</summary>
[Unbuilt("days")]
public sealed class RightHud_DailyDripButton : MapHudItemView
{
    public static bool ShouldShow(long nowMS) => false;
}
