/*
 * Builds a scene with a single reward tile and lists the tile in an OrbanitCanvas under the id
 * "reward_node"; code that looks for the tile by this id depends on that exact text.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Shows the rewards that Alt+I has collected in town.</summary>
internal sealed class InstallRewardScene()
    : ToolScene(ScenePaths.kInviteFriendCollectRewardModal.name!, "For the first friend who came")
{
    public override bool IsTest => false;

    public override void Add(ToolPage page, ContentBuild build)
    {
        var tile = page.Place("Reward", 140, 140).RewardTile(new Rect(0, 0, 120, 120));
        page.ToolScreen.SceneObject.AddComponent<OrbanitCanvas>().m_Elements =
            [new() { m_Id = "reward_node", m_ElementObj = tile.Object }];
    }
}
