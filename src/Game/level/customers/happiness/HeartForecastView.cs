using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Shows at a meter how many hearts the party leaves if it is served now. Only in levels whose goal counts hearts.
/// </summary>
public sealed class HeartForecastView : Component
{
    [Authored] internal SceneObject m_Sign = null!;
    [Authored] internal WorldLabel m_Number = null!;

    private int m_Shown = -1;

    protected override void LateFrame()
    {
        var game = Contexts.sharedInstance.game;
        var party = CustomerLootUtils.Goal == Level.WinConditionType.Hearts
            && GameEntityLink.GetLinkedEntity(SceneObject) is { hasHappiness: true, happiness.isVisible: true } meter
                ? EntityHappinessUtils.GetOwner(meter, game)
                : null;
        m_Sign.IsActive = party is not null;
        var hearts = party is null ? m_Shown : CustomerUtils.PredictHearts(party, game);
        if (hearts == m_Shown)
            return;
        m_Shown = hearts;
        m_Number.Text = StringUtils.FormatNumber(hearts);
    }
}
