namespace Marrowick.Game;

/// <summary>Presents a chest and its possible contents.</summary>
public sealed class IAPModal_Gacha : IAPModal
{
    public override void OnInfoButtonPressed()
    {
        if (Package?.reward is { } reward)
            SceneUtils.DisplayGachaOddsModal(reward);
    }

    protected override void PopulateItems() { }
}
