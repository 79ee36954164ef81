/*
 * Gathers the screens, windows and bundles for friend invitations. Add fills the bundles and has
 * InviterScene, InviteeScene, CardInfo and NameScenes build their parts, then makes the slot.
 * Check and ReadAsServer handle the configuration that goes with them.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Friend invitations and their rewards.</summary>
internal sealed class FriendsContent() : FeatureContent("friends")
{
    /// <summary>Template for the tab of events.</summary>
    public SceneObject Slot { get; private set; } = null!;

    public override void Add(ContentBuild build)
    {
        // Handed to three of the builders below, so they share this one draft.
        var bundle = build.Bundle(ScenePaths.kFriendInviterScreen.bundle!);
        build.Bundle("bundle_invite_a_friend_invitee").Add("friends_invitee_atlas", build.Art("friends/invitee").Atlas);
        build.Bundle("bundle_name_entry").Add("friends_names_atlas", build.Art("friends/names").Atlas);
        build.AssetSets.Add(
            AssetRequirementNames.kInviteAFriend, bundle.Name, "bundle_invite_a_friend_invitee", "bundle_name_entry");
        new InviterScene(build, bundle, build.Art(Name)).Add();
        new InviteeScene(build, bundle).Add();
        CardInfo.AddScene(build);
        var names = new NameScenes(build, bundle);
        names.AddNameWindow(
            ScenePaths.kInviterNameEntryModal, NameEntryModal.NameEntryType.Enter, canBeLeft: true);
        names.AddNameWindow(ScenePaths.kInviteeNameEntryModal, NameEntryModal.NameEntryType.Enter, isInvited: true);
        // Slot is null until this line has run, so read it only after Add.
        Slot = new FriendSlot(build, build.Bundle(ScenePaths.kProgressModal.bundle!)).Make();
    }

    /// <summary>
    /// "stars" and "days" are left out, as ReadAsServer reads them but they are not checked as
    /// references to rewards.
    /// </summary>
    public override void Check(ConfigurationCheck check) =>
        check.References("rewards", "invited", "all", "welcome", "ownMilestone", "milestone");

    public override void ReadAsServer(DictParser tables)
    {
        var friends = tables.GetChildDictParser("server", typeof(Configuration))
            .GetChildDictParser("friends", typeof(Configuration));
        // The results are dropped: these calls only read each key by its type, a list for
        // "invited" and one whole number for the others.
        friends.GetIntArray("invited");
        foreach (var name in new[] { "stars", "days", "all", "welcome", "ownMilestone", "milestone" })
            friends.GetInt(name);
    }
}
