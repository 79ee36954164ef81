namespace Marrowick.Game;

/// <summary>Leads to the secret menu. There is none yet.</summary>
[Unbuilt("days")]
public sealed class LeftHud_SecretMenuButton : MapHudItemView
{
    public static bool ShouldShow(DateTime now) => false;
}
