using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Place of praise at a table or bed. It waits while the pay of the last guests still rises there, and while the length of a
/// chain is shown.
/// </summary>
public sealed class PraisePlace : Component
{
    private readonly List<(string Asset, string Label)> m_Waiting = [];

    /// <summary>Plays an effect with a word, which returns to its pool at the end.</summary>
    public static void Play(SceneObject place, string asset, string label)
    {
        var praise = FlashAnimPooler.Instance.WillPutWhenEnded(AssetInBundle.InGame(asset), place);
        if (praise != null)
            praise.Play(label, playLooped: false);
    }

    public void PlayWhenFree(string asset, string label)
    {
        if (m_Waiting.Count > 0 || IsTaken())
            m_Waiting.Add((asset, label));
        else
            Play(SceneObject, asset, label);
    }

    protected override void Disabled() => m_Waiting.Clear();

    protected override void LateFrame()
    {
        if (m_Waiting.Count == 0 || IsTaken())
            return;
        foreach (var (asset, label) in m_Waiting)
            Play(SceneObject, asset, label);
        m_Waiting.Clear();
    }

    private bool IsTaken() =>
        ShowsPay() || SceneObject.Parent!.FindAllBelow<ChainPraise>().Exists(static chain => chain.HasStarted);

    private bool ShowsPay() =>
        GameNodeUtils.FindLinkedSceneParent(SceneObject, static found => found.hasCustomerStation) is { } table
        && CustomerLootUtils.ShowsPay(table, Contexts.sharedInstance.game);
}
