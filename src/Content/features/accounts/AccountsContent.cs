using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>The player's name and address, and ways to move a town to another device.</summary>
internal sealed class AccountsContent() : FeatureContent("accounts")
{
    public override void Add(ContentBuild build)
    {
        new LinkDeviceScene(build).Add();
        new ConflictScene(build).Add();
        new UsernameScene(build).Add();
        new EmailScene(build).Add();
        new GiftCardScene(build).Add();
        new SignInScenes(build).Add();
    }

    public override void ReadAsServer(DictParser tables) =>
        tables.GetChildDictParser("server", typeof(Configuration)).GetParsedObjects(
            "rewardCodes", static code => (code.GetString("code"), code.GetInt("rewardId")));
}
