using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Celebrates a guest who has reached another level.</summary>
[Unbuilt("collections")]
public sealed class NewCharacterLibraryLevelUpFlourish : Component
{
    public void Populate(
        Character config, CharacterData data, ItemQuantity[] rewards, RewardForClient? rewardForClient,
        SceneObject? characterSkinObject) { }
}
