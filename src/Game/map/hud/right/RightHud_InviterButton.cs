namespace Marrowick.Game;

/// <summary>Leads to inviting friends. Nobody invites yet.</summary>
[Unbuilt("accounts")]
public sealed class RightHud_InviterButton : MapHudItemView
{
    public static bool ShouldShow() => false;
}
