namespace Marrowick.Game;

/// <summary>Leads to the VIP levels. There are none yet.</summary>
[Unbuilt("events")]
public sealed class LeftHud_VipLevelsButton : MapHudItemView
{
    public static bool ShouldShow(DateTime now) => false;
}
