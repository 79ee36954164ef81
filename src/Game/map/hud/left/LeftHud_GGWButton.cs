namespace Marrowick.Game;

/// <summary>Leads to the prize wheel. There is none yet.</summary>
[Unbuilt("events")]
public sealed class LeftHud_GGWButton : MapHudItemView
{
    public static bool ShouldShow(DateTime now) => false;
}
