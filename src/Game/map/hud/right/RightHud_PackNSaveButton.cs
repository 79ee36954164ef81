namespace Marrowick.Game;

/// <summary>Leads to the jar that fills up. There is none yet.</summary>
[Unbuilt("days")]
public sealed class RightHud_PackNSaveButton : MapHudItemView
{
    public static bool ShouldShow() => false;
}
