namespace Marrowick.Game;

/// <summary>Shows what a friend's invitation brings. Nobody invites yet.</summary>
[Unbuilt("accounts")]
public sealed class RightHud_InviteeButton : MapHudItemView
{
    public static bool ShouldShow() => false;
}
